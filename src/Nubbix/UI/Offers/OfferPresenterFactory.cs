/*
 * Routes an offer request to the presenter for its type and returns the screen that presenter
 * opened, or null if it has nothing to show, as MegaPackOfferPresenter does when its offer is
 * inactive.
 */
using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

/// <summary>Maps each offer type to its presenter.</summary>
public sealed class OfferPresenterFactory(
    SubOfferPresenter subscription, MegaPackOfferPresenter packs, LimitedOfferPresenter limited, ChestOfferPresenter looks, SetModalPresenter sets) : IOfferPresenterFactory
{
    /// <summary>
    /// Food, soap and garden tools share one presenter, which receives the type instead of the
    /// placement. A type without a case throws, so a new OfferType needs one here.
    /// </summary>
    public IAwaitableScreen? GetScreenFor(OfferType type, Placement placement) => type switch
    {
        OfferType.Subscription => subscription.Present(placement),
        OfferType.MegaPack => packs.Present(placement),
        OfferType.Limited => limited.Present(placement),
        OfferType.Chest => looks.Present(placement),
        OfferType.Food or OfferType.Soap or OfferType.GardenTools => sets.Present(type),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "No presenter for this offer type"),
    };
}
