using System.Numerics;

namespace Nubbix.UI;

/// <summary>A notification that slides in from the top edge and leaves after a few seconds or on a tap.</summary>
public abstract class Toast : QueueScreen
{
    private const float Dip = 18, Stay = 3;

    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private RectNode _panel = null!;
    private Vector2 _hidden;

    [Inject] private readonly Tweens _tweens = null!;

    protected bool IsLeaving { get; private set; }

    /// <summary>Makes the toast leave early.</summary>
    public void Dismiss() => Waits.Forget(Leave);

    /// <summary>Builds the toast. place is its centre when shown, relative to the screen's top edge; when hidden, it is equally far above that edge.</summary>
    protected RectNode Build(Vector2 size, Vector2 place, params ReadOnlySpan<IPart> content)
    {
        _hidden = place with { Y = -place.Y };
        _panel = new RectNode("Panel", [new Button(), _group, Look.Sheet(38), .. content])
            { Anchor = new Vector2(0.5f, 1), SizeDelta = size, AnchoredPosition = _hidden };
        return new RectNode("Toast", this, _panel).Stretch();
    }

    /// <summary>Appends the content's animations, which play after the toast has slid in.</summary>
    protected abstract void AppendAnimations(Sequence sequence, Tweens tweens);

    protected override void OnStart()
    {
        _panel.Get<Button>()!.Clicked += HandlePress;
        Waits.Forget(Show);
    }

    protected virtual void HandlePress() => Dismiss();

    private async Task Show()
    {
        _ = _tweens.Fade(_group, 1, 0.3f);
        var place = _hidden with { Y = -_hidden.Y };
        await Waits.Await(_tweens.Sequence(_panel).Append(_tweens.MoveTo(_panel, place - new Vector2(0, Dip), 0.5f)).Append(_tweens.MoveTo(_panel, place, 0.3f)).Ended);
        var sequence = _tweens.Sequence(this);
        AppendAnimations(sequence, _tweens);
        await Waits.Await(sequence.Wait(Stay).Ended);
        await Leave();
    }

    /// <summary>Slides out and closes, while the content's animations continue. Further calls are ignored.</summary>
    private async Task Leave()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        _tweens.Kill(_panel);
        _tweens.Kill(_group);
        _ = _tweens.Fade(_group, 0, 0.5f);
        await Waits.Await(_tweens.MoveTo(_panel, _hidden, 0.5f).Ended);
        await Navigator.CreateCloseRequest(this);
    }
}
