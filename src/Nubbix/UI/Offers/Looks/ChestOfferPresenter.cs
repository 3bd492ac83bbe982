using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

/// <summary>Offers the rest of the outfit that the player has selected or has just received a part of.</summary>
public sealed class ChestOfferPresenter(ICustomizationService customization, [Inject(NavigatorId.RootOffers)] StackNavigator offers) : IOfferPresenter, IAwaitableOfferPresenter
{
    public IAwaitableScreen? Present(Placement placement)
    {
        if (placement.FindChest(customization) is not { } chest || customization.IsChestOwned(chest))
            return null;
        var isChosen = placement.OfferPlacement == OfferPlacement.CustomizationChestManual;
        return offers.Push<CustomizationChestScreenWithOffer>(
            CustomizationChestScreenWithOffer.GetContextDecorator(chest, $"{placement.OfferPlacement}", timerEnabled: !isChosen, showNavigationArrowButtons: isChosen));
    }
}
