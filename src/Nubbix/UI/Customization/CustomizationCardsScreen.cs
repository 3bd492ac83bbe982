using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>Debug screen for the kinds of wardrobe card that no item currently uses. Each card shows a hat that the player doesn't own.</summary>
public sealed class CustomizationCardsScreen : BaseCustomizationScreen
{
    private static readonly Type[] Views = [typeof(CustomizationSliderSubscribeView), typeof(CustomizationSliderPremiumForAdView), typeof(CustomizationSliderLockView)];

    private readonly CustomizationSlider _slider = new();

    public static RectNode Template()
    {
        var screen = new CustomizationCardsScreen();
        return screen.Build("Cards", screen._slider.Template(Caption.Template("wardrobe/hat", new Label { Size = 42, Color = Look.Ink }).Sized(600, 60)));
    }

    protected override void OnStart()
    {
        var hats = Customization.ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).Where(hat => !Customization.IsItemOwned(hat)).ToArray();
        // the first hat's card shows CustomizationSubscribeBanner, which can only unlock items whose access type is Ads
        if (hats is [var first, ..])
            Customization.ChangeItemAccessType(first.Id, CustomizationAccessType.Ads);
        foreach (var (hat, view) in hats.Zip(Views))
            _slider.Add(new CustomizationSliderItem(hat, CustomizationType.Hat) { ForcedView = view });
    }
}
