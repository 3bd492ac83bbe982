/*
 * Places two offer cards side by side in a modal and connects each to the presenter behind it. The
 * cards are created with the modal because Template needs their nodes, while their data and
 * listeners wait for OnStart, which uses the injected services. Accepting a card first closes this
 * modal and then asks the presenter for its offer.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.UI.Subscription;

namespace Nubbix.UI.Offers;

/// <summary>Previews the garment offer card and the subscription offer card, for the debug panel. Each card opens the screen that sells its goods.</summary>
public sealed class OfferCardsModal : DefaultModal
{
    private readonly ExclusiveOffer _garment = new();
    private readonly SubscriptionOffer _parcel = new();

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly ChestOfferPresenter _looks = null!;
    [Inject] private readonly ISubOfferPresenter _subscription = null!;

    public static RectNode Template()
    {
        var modal = new OfferCardsModal();
        return modal.Build("offer/cards", new Vector2(620, 540), hasCross: true, modal._garment.Template().In(-138, -40), modal._parcel.Template().In(138, -40));
    }

    protected override void OnStart()
    {
        base.OnStart();
        // The sample garment is the hat of the first configured outfit, so the config must list at
        // least one outfit and the first one must include a hat.
        _garment.SetConfig(_customization.ChestsSetConfig.Chests[0].ChestProfile.Hat!);
        _garment.OnOfferAccepted.AddListener(item =>
        {
            HandleCloseButtonClick();
            // The garment travels in the placement's arguments, so the request says which item was
            // accepted.
            _looks.Present(new Placement(OfferPlacement.CustomizationChestManual, item));
        });
        _parcel.OnOfferAccepted.AddListener(() =>
        {
            HandleCloseButtonClick();
            _subscription.TryShowSubscription("offer_card", ignoreTimeout: true);
        });
    }
}
