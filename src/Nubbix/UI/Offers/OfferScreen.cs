using System.Numerics;
using System.Runtime.CompilerServices;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Offers;

namespace Nubbix.UI.Offers;

/// <summary>
/// Base class of full-screen offers, shown above the other screens and the header. It therefore has its own close button,
/// which Escape also clicks. The scene below isn't rendered meanwhile.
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

    /// <summary>True while a purchase is in progress; the player can't close the screen then.</summary>
    protected bool IsBuying { get; private set; }

    protected Node Cross => Node.Find("Close")!;

    /// <summary>Whether the player can still buy or close: no purchase is in progress and none was made here.</summary>
    protected bool CanChoose => !IsBuying && !_isReceived && !_answer.Task.IsCompleted;

    protected bool IsLoaderShown => _loader is not null;

    public TaskAwaiter<bool> GetAwaiter() => _answer.Task.GetAwaiter();

    /// <summary>Creates the positioned close button. Its node must be named "Close".</summary>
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

    /// <summary>Closes the screen with a result. Ignored during and after a purchase, and after the first result.</summary>
    protected virtual void Leave(bool isTaken)
    {
        if (CanChoose)
            Dismiss(isTaken);
    }

    /// <summary>Closes the screen even during a purchase, whose goods still arrive.</summary>
    protected void Dismiss(bool isTaken) => Waits.Forget(async () =>
    {
        HideLoader();
        // close before answering, as the awaiting code may open the next offer at once
        await Navigator.CreateCloseRequest(this);
        _answer.TrySetResult(isTaken);
    });

    /// <summary>Hides the close button for a configured number of seconds; 0 leaves it visible.</summary>
    protected async Task ShowCrossAfter(double seconds)
    {
        if (seconds <= 0)
            return;
        Cross.IsActive = false;
        await Waits.Delay((float)seconds);
        Cross.IsActive = true;
    }

    /// <summary>Tries to get an offer's goods, by purchase or by video; false if that was cancelled or failed. Call <see cref="ShowReceived"/> to show the rewards.</summary>
    protected async Task<bool> TryReceive(string offerId, string placement, params IFeatureArgs[] args)
    {
        if (!CanChoose)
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

    /// <summary>Fires the signal <paramref name="started"/>, calls TryReceive, then fires the signal that <paramref name="completed"/> creates from the result.</summary>
    protected async Task<bool> TryBuy<TStarted, TCompleted>(TStarted started, Func<bool, TCompleted> completed, string offerId, string placement, params IFeatureArgs[] args)
        where TStarted : notnull where TCompleted : notnull
    {
        if (!CanChoose)
            return false;
        Signals.Fire(started);
        var isSuccess = await TryReceive(offerId, placement, args);
        Signals.Fire(completed(isSuccess));
        return isSuccess;
    }

    /// <summary>Covers the screen with a spinner from a TStarted signal until a TCompleted signal.</summary>
    protected void ShowLoaderBetween<TStarted, TCompleted>()
    {
        Signals.Subscribe<TStarted>(ShowLoader, Lifetime);
        Signals.Subscribe<TCompleted>(HideLoader, Lifetime);
    }

    /// <summary>Replaces this screen with the reward screen. Code that awaits this screen gets true once the player has seen the rewards.</summary>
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
