using System.Numerics;
using System.Runtime.CompilerServices;
using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

/// <summary>
/// Offers the player something on a whole screen, above all others and the header. So it has a cross of its own, which Escape presses
/// as well. The scene below rests.
/// </summary>
public abstract class OfferScreen : FadingStackScreen, IAwaitableScreen
{
    private readonly TaskCompletionSource<bool> _answer = new();

    public TaskAwaiter<bool> GetAwaiter() => _answer.Task.GetAwaiter();

    protected RectNode Build(params ReadOnlySpan<IPart> content)
    {
        var cross = RoundButton.Template("Close", "close", new BackButton());
        (cross.Anchor, cross.AnchoredPosition) = (Vector2.One, new Vector2(-58, -74));
        cross.Get<Button>()!.Clicked += () => Leave(isTaken: false);
        return new RectNode(GetType().Name, [this, new CanvasGroup(), .. content, cross]).Stretch();
    }

    /// <summary>Only the first answer counts.</summary>
    protected virtual void Leave(bool isTaken)
    {
        if (_answer.TrySetResult(isTaken))
            _ = Navigator.CreateCloseRequest(this);
    }

    protected override void OnDestroy() => _answer.TrySetResult(false);
}
