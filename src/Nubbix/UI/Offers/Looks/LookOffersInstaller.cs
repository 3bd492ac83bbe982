/*
 * Registers four offer screens under the root offers navigator, each with the static Template
 * method that builds it, together with their texts and three presenters. MegaPackOfferPresenter
 * pushes to that same navigator, so a screen type it pushes has to be registered here.
 */
namespace Nubbix.UI.Offers;

/// <summary>Installs the outfit offers: the limited-time offer, the rest of an incomplete outfit, and packs of several outfits.</summary>
public static class LookOffersInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<LimitedChestOfferScreen>(NavigatorId.RootOffers, LimitedChestOfferScreen.Template);
        container.AddScreen<CustomizationChestScreenWithOffer>(NavigatorId.RootOffers, CustomizationChestScreenWithOffer.Template);
        container.AddScreen<MegaPackOfferScreen>(NavigatorId.RootOffers, MegaPackOfferScreen.Template);
        container.AddScreen<MegaPackOfferAlternativeScreen>(NavigatorId.RootOffers, MegaPackOfferAlternativeScreen.Template);
        // MegaPackOfferScreen passes a percentage to the badge that shows "offer/cheaper", which
        // is where {value} comes from.
        container.AddTexts(("offer/name", "New look"), ("offer/extras", "With extras"), ("offer/time", "{time} left"), ("offer/cheaper", "One by one: {value} % more"));
        container.Single<ChestOfferPresenter>();
        container.Single<LimitedOfferPresenter>();
        container.Single<MegaPackOfferPresenter>();
    }
}
