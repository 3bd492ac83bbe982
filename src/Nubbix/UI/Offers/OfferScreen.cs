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
    private RectNode? _loader;

    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly ILevelsRewardsService _waiting = null!;
    [Inject] private readonly Tweens _tweens = null!;

    [Inject] protected SignalBus Signals { get; private init; } = null!;

    /// <summary>The store's counter stands above the screen, which stays until the player has answered there.</summary>
    protected bool IsBuying { get; private set; }

    protected Node Cross => Node.Find("Close")!;

    protected bool CanBuy => !IsBuying && !_answer.Task.IsCompleted;
    protected bool IsLoaderShown => _loader is not null;

    public TaskAwaiter<bool> GetAwaiter() => _answer.Task.GetAwaiter();

    /// <summary>A node named "Close", with its place and a button.</summary>
    protected virtual RectNode CreateCloseButton()
    {
        var cross = RoundButton.Template("Close", "close");
        (cross.Anchor, cross.AnchoredPosition) = (Vector2.One, new Vector2(-58, -74));
        return cross;
    }

    protected RectNode Build(params ReadOnlySpan<IPart> content)
    {
        var cross = CreateCloseButton();
        cross.Add(new BackButton());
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
        if (!CanBuy)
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

    /// <summary>The same between two signals, the second of which says how it ended.</summary>
    protected async Task<bool> TryBuy<TStarted, TCompleted>(TStarted started, Func<bool, TCompleted> completed, string offerId, string placement, params IFeatureArgs[] args)
        where TStarted : notnull where TCompleted : notnull
    {
        if (!CanBuy)
            return false;
        Signals.Fire(started);
        var isSuccess = await TryReceive(offerId, placement, args);
        Signals.Fire(completed(isSuccess));
        return isSuccess;
    }

    /// <summary>A loader covers the screen from the first signal to the second, while the store works.</summary>
    protected void ShowLoaderBetween<TStarted, TCompleted>()
    {
        Signals.Subscribe<TStarted>(ShowLoader, Lifetime);
        Signals.Subscribe<TCompleted>(HideLoader, Lifetime);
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

    private void ShowLoader()
    {
        if (_loader is not null)
            return;
        var arrows = Icon.Template("restore", Color.White, 120);
        _loader = Node.Add(new RectNode("Loader", new Image { Color = Color.Hex("4A3A6E").WithAlpha(0.45f), IsTouchable = true }, arrows).Stretch());
        _tweens.Spin(arrows, -360, 1.2f).Loop();
    }

    private void HideLoader()
    {
        _loader?.Destroy();
        _loader = null;
    }
}
