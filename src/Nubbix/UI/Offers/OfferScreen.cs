using System.Numerics;
using System.Runtime.CompilerServices;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Offers;

namespace Nubbix.UI.Offers;

/// <summary>
/// Offers the player something on a whole screen, above all others and the header. So it has a cross of its own, which Escape presses
/// as well. The scene below rests.
/// </summary>
public abstract class OfferScreen : FadingStackScreen, IAwaitableScreen
{
    private readonly TaskCompletionSource<bool> _answer = new();
    private bool _isReceived;

    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly ILevelsRewardsService _waiting = null!;

    /// <summary>The store's counter stands above the screen, which stays until the player has answered there.</summary>
    protected bool IsBuying { get; private set; }

    protected Node Cross => Node.Find("Close")!;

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
        if (!IsBuying && _answer.TrySetResult(isTaken))
            _ = Navigator.CreateCloseRequest(this);
    }

    /// <summary>The configuration may let the player wait for the cross. Here it is there from the first moment.</summary>
    protected async Task ShowCrossAfter(double seconds)
    {
        if (seconds <= 0)
            return;
        Cross.IsActive = false;
        await Waits.Delay((float)seconds);
        Cross.IsActive = true;
    }

    /// <summary>False if he doesn't want it after all. What he gets is shown by <see cref="ShowReceived"/>.</summary>
    protected async Task<bool> TryReceive(string offerId, string placement, params IFeatureArgs[] args)
    {
        if (IsBuying || _answer.Task.IsCompleted)
            return false;
        IsBuying = true;
        try
        {
            return await _offers.TryReceiveOffer(offerId, placement, showPresenter: false, args);
        }
        finally
        {
            IsBuying = false;
        }
    }

    /// <summary>The player has got what is offered: it is shown in the screen's place. Whoever waits for the answer goes on when he has seen it.</summary>
    protected async Task ShowReceived()
    {
        _isReceived = true;
        try
        {
            await (_waiting.HasRewards ? _gifts.Show(insteadOf: this) : Navigator.CreateCloseRequest(this));
        }
        finally
        {
            _answer.TrySetResult(true);
        }
    }

    protected override void OnDestroy()
    {
        if (!_isReceived)
            _answer.TrySetResult(false);
    }
}
