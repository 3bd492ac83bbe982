/*
 * Plays a looping pull gesture as one tween sequence, started in OnStart unless FirstSteps already
 * reports a squish. OnUpdate polls the same flag and hides the node when it turns true.
 */
using System.Numerics;

namespace Nubbix.UI.Vivarok;

/// <summary>Pulls at the pet's cheek until the player does so himself.</summary>
public sealed class HelpingHand : Component
{
    private const float Patience = 2;

    private static readonly Vector2 Cheek = new(150, 300);

    [Inject] private readonly FirstSteps _firstSteps = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private CanvasGroup Group => Node.Get<CanvasGroup>()!;

    public static RectNode Template() => new("Helping hand", new HelpingHand(), new CanvasGroup { Alpha = 0 }, Thing.Template("hand", 130))
        { Anchor = new Vector2(0.5f, 0), AnchoredPosition = Cheek };

    protected override void OnStart()
    {
        if (_firstSteps.HasSquished)
            return;
        var rect = (RectNode)Node;
        // One round lasts 2 + 0.3 + 0.2 + 0.6 + 0.15 + 0.3 = 3.55 seconds. The jump back to the
        // cheek takes no time and comes after the fade-out, so it isn't seen; the wait then
        // repeats before each pull.
        _tweens.Sequence(this).Wait(Patience)
            .Append(_tweens.Fade(Group, 1, 0.3f))
            .Append(_tweens.ScaleTo(Node, 0.85f, 0.2f))
            .Append(_tweens.MoveTo(rect, Cheek + new Vector2(110, 20), 0.6f).Ease(Ease.InOutSine))
            .Append(_tweens.ScaleTo(Node, 1, 0.15f))
            .Append(_tweens.Fade(Group, 0, 0.3f))
            .Append(_tweens.MoveTo(rect, Cheek, 0))
            .Loop();
    }

    protected override void OnUpdate()
    {
        if (_firstSteps.HasSquished && Node.IsActive)
            Node.IsActive = false;
    }
}
