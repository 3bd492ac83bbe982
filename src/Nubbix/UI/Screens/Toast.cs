using System.Numerics;

namespace Nubbix.UI;

/// <summary>A message that slides in over the upper edge, stays for a moment and goes. A tap sends it away.</summary>
public abstract class Toast : QueueScreen
{
    private const float Dip = 18, Stay = 3;

    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private RectNode _panel = null!;
    private Vector2 _hidden;

    [Inject] private readonly Tweens _tweens = null!;

    protected bool IsLeaving { get; private set; }

    /// <summary>Its middle rests so far below the upper edge, and as far above it when nobody sees it.</summary>
    protected RectNode Build(Vector2 size, Vector2 place, params ReadOnlySpan<IPart> content)
    {
        _hidden = place with { Y = -place.Y };
        _panel = new RectNode("Panel", [new Button(), _group, Look.Sheet(38), .. content])
            { Anchor = new Vector2(0.5f, 1), SizeDelta = size, AnchoredPosition = _hidden };
        return new RectNode("Toast", this, _panel).Stretch();
    }

    /// <summary>What moves on it as soon as it is there.</summary>
    protected abstract void Tell(Sequence sequence, Tweens tweens);

    protected override void OnStart()
    {
        _panel.Get<Button>()!.Clicked += HandlePress;
        Waits.Forget(Show);
    }

    protected virtual void HandlePress() => Waits.Forget(Leave);

    private async Task Show()
    {
        _ = _tweens.Fade(_group, 1, 0.3f);
        var place = _hidden with { Y = -_hidden.Y };
        var sequence = _tweens.Sequence(this).Append(_tweens.MoveTo(_panel, place - new Vector2(0, Dip), 0.5f)).Append(_tweens.MoveTo(_panel, place, 0.3f));
        Tell(sequence, _tweens);
        await Waits.Await(sequence.Wait(Stay).Ended);
        await Leave();
    }

    /// <summary>Once, however often it is tapped.</summary>
    private async Task Leave()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        _tweens.Kill(this);
        _tweens.Kill(_group);
        _ = _tweens.Fade(_group, 0, 0.5f);
        await Waits.Await(_tweens.MoveTo(_panel, _hidden, 0.5f).Ended);
        await Navigator.CreateCloseRequest(this);
    }
}
