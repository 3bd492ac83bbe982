using Nubbix.Game.Network;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Services.Offers.Appliers;

/// <summary>Something that is on or off. Nobody saves it: what the player owns for good is applied again at every start.</summary>
public abstract class SwitchApplier(Action turn) : IFeatureApplier
{
    public void SetValue(string value) { }
    public void Apply() => turn();
}

public sealed class NoAdsApplier(IAdsMonetizationService ads) : SwitchApplier(() => ads.SetAdsEnabled(false));

public sealed class TemporaryNoAdsApplier(IAdsMonetizationService ads) : SwitchApplier(() => ads.DisableAdsTemp(HOURS_COUNT))
{
    private const int HOURS_COUNT = 24;
}

public sealed class OfflineModeApplier(INetworkManager network) : SwitchApplier(() => network.SetAlertingDisabled(true));

public sealed class UnlimitedGardenEnergy(GardenEnergyService energy) : SwitchApplier(() => energy.SetUnlimitedEnergy(true));

/// <summary>The pet is never tired, until the game ends.</summary>
public sealed class UnlimitedEnergyApplier(IPropertiesService properties)
    : SwitchApplier(() => properties.AddPropertyModifier(new ContinuousEnergyModifier(1, [ModifiersTags.DestroyOnRestart])));
