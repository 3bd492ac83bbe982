/*
 * Sets up the wardrobe feature in a container: the scene for the customization preview, the
 * feature's screens with their templates, a debug row and the texts its screens show. Scenes is
 * resolved as soon as Install runs, so it must already be registered by then. The debug buttons
 * work the other way round: they keep the container and look up the navigator and the
 * customization service at each click, through Screens and PreviewHat.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.UI.Debug;

namespace Nubbix.UI.Customization;

public static class WardrobeScreensInstaller
{
    public static void Install(Container container)
    {
        // The scene is registered as a factory under the name that CustomizationPreviewService
        // holds, so both must keep using that one constant.
        container.Resolve<Scenes>().Register(CustomizationPreviewService.SceneName, () => new CustomizationFaceScene());
        container.AddScreen<CustomizationScreen>(NavigatorId.RootScreens, CustomizationScreen.Template);
        container.AddScreen<CustomizationItemsScreen>(NavigatorId.RootScreens, CustomizationItemsScreen.Template);
        container.AddScreen<CustomizationItemPreviewScreen>(NavigatorId.RootScreens, CustomizationItemPreviewScreen.Template);
        // The same screen and template as above, for a second navigator: a push through RootOffers
        // depends on this registration, one through RootScreens on the other.
        container.AddScreen<CustomizationItemPreviewScreen>(NavigatorId.RootOffers, CustomizationItemPreviewScreen.Template);
        container.AddScreen<CustomizationChestsSliderScreen>(NavigatorId.RootScreens, CustomizationChestsSliderScreen.Template);
        container.AddScreen<CustomizationChestScreen>(NavigatorId.RootScreens, CustomizationChestScreen.Template);
        container.AddScreen<CustomizationCardsScreen>(NavigatorId.RootScreens, CustomizationCardsScreen.Template);
        container.Value(new DebugRow("Wardrobe", ("cards", () => Screens(container).Push<CustomizationCardsScreen>()), ("preview", () => PreviewHat(container))));
        // Names in braces are tokens that are filled in by name, so renaming one here means
        // changing the code that supplies it.
        container.AddTexts(
            ("wardrobe/level", "Level {level}"), ("wardrobe/at-level", "It comes at level {level}!"), ("wardrobe/premium", "Premium"), ("wardrobe/unlock", "Unlock {item}"),
            ("wardrobe/dress", "Dress"), ("wardrobe/style", "Style"), ("wardrobe/looks", "Looks"), ("wardrobe/mix", "Mix & match"), ("wardrobe/none", "Nothing"), ("wardrobe/own", "My own"),
            ("wardrobe/hat", "Hats"), ("wardrobe/eyes", "Eyes"), ("wardrobe/brows", "Brows"), ("wardrobe/nose", "Noses"),
            ("wardrobe/teeth", "Teeth"), ("wardrobe/chin", "Ties & beards"), ("wardrobe/body", "Colours"), ("wardrobe/bodypattern", "Patterns"), ("wardrobe/stickers", "Stickers"),
            ("wardrobe/worn", "Wearing"), ("wardrobe/wear", "Wear"), ("wardrobe/get", "Get it"), ("wardrobe/try", "Try on"),
            ("wardrobe/in-eggs", "Look in your eggs!"), ("wardrobe/in-shop", "Look in the shop's eggs!"), ("wardrobe/keep", "Wear it!"), ("wardrobe/not-now", "Not now"), ("wardrobe/whole", "Get the whole look"));
    }

    private static StackNavigator Screens(Container container) => container.Resolve<StackNavigator>(NavigatorId.RootScreens);

    private static void PreviewHat(Container container)
    {
        // Picks the last hat of the current items set. Without hats this gives the default value,
        // and the items screen is still pushed, with that value as its preview item.
        var hat = container.Resolve<ICustomizationService>().ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).LastOrDefault();
        Screens(container).Push<CustomizationItemsScreen>(CustomizationItemsScreen.GetContextDecorator(CustomizationType.Hat, isPreview: true, previewItem: hat));
    }
}
