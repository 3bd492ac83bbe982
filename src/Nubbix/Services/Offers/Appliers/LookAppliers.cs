using Nubbix.Game.Services.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Offers.Appliers;

/// <summary>
/// Unlocks and equips the outfit that the player chose. If the choice was lost, or the outfit is already owned when the payment arrives, the first unowned outfit
/// is used.
/// </summary>
public sealed class ChestOfferApplier(ICustomizationService customization) : IFeatureApplier, IFeatureWithArgsApplier
{
    private string? _chestId;

    [Saved("ChestOffer")]
    public sealed record Args(string ChestId) : IFeatureArgs
    {
        public FeatureType Type => FeatureType.ChestOffer;
    }

    public void SetValue(string value) { }
    public void SetArguments(IFeatureArgs arguments) => _chestId = ((Args)arguments).ChestId;

    public void Apply()
    {
        var missing = customization.ChestsSetConfig.Chests.Where(chest => !customization.IsChestOwned(chest)).ToList();
        var chest = missing.Find(chest => chest.Id == _chestId) ?? missing.FirstOrDefault();
        if (chest is null)
            return;
        foreach (var item in chest.Items)
            customization.ForceUnlock(item, isNewItem: true);
        customization.SelectChest(chest);
    }
}

/// <summary>Unlocks several outfits without equipping them.</summary>
public sealed class ChestOfferList(ICustomizationService customization) : IFeatureApplier
{
    private List<string> _ids = [];

    public void SetValue(string value) => _ids = ParameterVariant.Read<List<string>>(value);

    public void Apply()
    {
        foreach (var item in customization.ChestsSetConfig.Chests.Where(chest => _ids.Contains(chest.Id)).SelectMany(chest => chest.Items))
            customization.ForceUnlock(item, isNewItem: true);
    }
}
