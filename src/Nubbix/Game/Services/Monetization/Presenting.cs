using System.Runtime.CompilerServices;

namespace Nubbix.Game.Services.Monetization;

/// <summary>An offer screen that can be awaited: true if the player accepted the offer, false if they closed it.</summary>
public interface IAwaitableScreen
{
    TaskAwaiter<bool> GetAwaiter();
}

/// <summary>Presents one kind of offer. The offer engine initializes it once, after the remote config and the save are loaded.</summary>
public interface IOfferPresenter
{
    void Initialize() { }
}

public interface IAwaitableOfferPresenter
{
    /// <summary>Opens the offer's screen and returns it; null if there is nothing to show.</summary>
    IAwaitableScreen? Present(Placement placement);
}

/// <summary>A presenter that is notified once all game services have started.</summary>
public interface IGameBootstrappedListener
{
    void HandleGameBootstrap();
}

/// <summary>Opens the screen for an offer type.</summary>
public interface IOfferPresenterFactory
{
    /// <summary>Returns the screen, already open; null if there is nothing to show.</summary>
    IAwaitableScreen? GetScreenFor(OfferType type, Placement placement);
}

/// <summary>Offers the subscription (the daily parcel).</summary>
public interface ISubOfferPresenter
{
    /// <summary>Opens the offer's screen and returns it. Null if the player is already subscribed, or during the cooldown unless ignoreTimeout is set.</summary>
    IAwaitableScreen? TryShowSubscription(string placement, bool ignoreTimeout, string variantId = "", Action<Container>? contextDecorator = null);

    /// <summary>Called after each purchase of another offer. Offers the subscription after every few purchases, if the config enables that.</summary>
    void TryShowAfterPurchase();
}
