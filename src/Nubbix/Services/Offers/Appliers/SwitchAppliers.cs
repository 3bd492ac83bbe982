using Nubbix.Game.Network;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Services.Offers.Appliers;

/// <summary>Base class of appliers that switch a purchased feature on. It saves nothing, because permanent purchases are applied again at every start.</summary>
public abstract class SwitchApplier(Action turn) : IFeatureApplier
{
    public void SetValue(string value) { }
    public void Apply() => turn();
}

public sealed class NoAdsApplier(IAdsMonetizationService ads) : SwitchApplier(() => ads.SetAdsEnabled(false));

/// <summary>Turns adverts off for a day. The ad service saves the end time.</summary>
public sealed class TemporaryNoAdsApplier(IAdsMonetizationService ads) : SwitchApplier(() => ads.DisableAdsTemp(HOURS_COUNT))
{
    private const int HOURS_COUNT = 24;
}

public sealed class OfflineModeApplier(INetworkManager network) : SwitchApplier(() => network.SetAlertingDisabled(true));

public sealed class UnlimitedGardenEnergy(GardenEnergyService energy) : SwitchApplier(() => energy.SetUnlimitedEnergy(true));

/// <summary>Keeps the pet's energy full for the rest of the session.</summary>
public sealed class UnlimitedEnergyApplier(IPropertiesService properties)
    : SwitchApplier(() => properties.AddPropertyModifier(new ContinuousEnergyModifier(1, [ModifiersTags.DestroyOnRestart])));
