using System.Runtime.CompilerServices;

namespace Nubbix.Game.Services.Monetization;

/// <summary>Can be awaited: true when the player took what it offers, false when he closed it.</summary>
public interface IAwaitableScreen
{
    TaskAwaiter<bool> GetAwaiter();
}

/// <summary>Started once by the offer engine, after the tuning and the saves are ready.</summary>
public interface IOfferPresenter
{
    void Initialize() { }
}

public interface IAwaitableOfferPresenter
{
    /// <summary>The screen is open already. Null when there is nothing to show.</summary>
    IAwaitableScreen? Present(Placement placement);
}

/// <summary>A presenter that starts when the whole game has.</summary>
public interface IGameBootstrappedListener
{
    void HandleGameBootstrap();
}

/// <summary>Turns a kind of offer into its screen.</summary>
public interface IOfferPresenterFactory
{
    /// <summary>The screen stands already. Null when there is nothing to show.</summary>
    IAwaitableScreen? GetScreenFor(OfferType type, Placement placement);
}

/// <summary>Offers the daily parcel.</summary>
public interface ISubOfferPresenter
{
    /// <summary>Null for whoever has it already, and soon after the last time unless the timeout is ignored.</summary>
    IAwaitableScreen? TryShowSubscription(string placement, bool ignoreTimeout, string variantId = "", Action<Container>? contextDecorator = null);

    /// <summary>Called after each purchase of another offer.</summary>
    void TryShowAfterPurchase();
}
