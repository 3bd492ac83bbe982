/*
 * Registers the catalogue and its service, and files each garment's two display texts under the
 * keys its item carries.
 */
namespace Nubbix.Game.Services.Customization;

public static class CustomizationServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(WardrobeStock.All);
        container.Single<CustomizationService>();
        foreach (var (item, _, _, full, brief) in WardrobeStock.All.Garments)
            container.AddTexts((item.FullNameLocalizationKey, full), (item.ShortNameLocalizationKey, brief));
        // Look titles aren't part of the catalogue, so a look added to WardrobeStock needs its
        // "item/{name}_chest/full" entry here.
        container.AddTexts(
            ("item/gardener_chest/full", "Overgrown Gardener"), ("item/captain_chest/full", "Bathtub Captain"), ("item/traveller_chest/full", "Star Traveller"),
            ("item/pastrycook_chest/full", "Pastry Cook"), ("item/nightwatch_chest/full", "Night Watch"));
    }
}
