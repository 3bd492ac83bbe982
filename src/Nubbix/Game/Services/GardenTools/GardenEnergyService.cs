using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.GardenTools;

/// <summary>
/// The player's garden energy, capped at one day's amount. Nothing spends it; it only decides whether the game suggests the garden. Unlimited energy from an offer is
/// not saved and is granted again each session.
/// </summary>
public sealed class GardenEnergyService(IRemoteConfigService remoteConfig, ISavingService saving, Clock clock)
{
    private readonly InvokableEvent<bool> _onUnlimitedEnergyUpdate = new();

    public bool UnlimitedEnergy { get; private set; }
    public Event<bool> OnUnlimitedEnergyUpdate => _onUnlimitedEnergyUpdate;

    public bool HasAny => Saved.Item > 0;

    /// <summary>Whether there is enough energy to suggest the garden to the player.</summary>
    public bool IsEnough => Math.Min(Saved.Item + Restored, PerDay) >= remoteConfig.GetValue("gardenBubbleNotificationMinEnergy").LongValue;

    private int PerDay => (int)remoteConfig.GetValue("gardenUserEnergyPerDay").LongValue;
    private ISaveContainer<int> Saved => saving.GetPackage("USER_ENERGY", PerDay);

    private double Restored
    {
        get
        {
            var since = saving.GetPackage("LAST_USER_ACTIVITIES_DATE", clock.UtcNow).Item;
            return Math.Max(0, Math.Floor((clock.UtcNow - since).TotalHours * PerDay / remoteConfig.GetValue("gardenUserEnergyRestorationSpeed").DoubleValue));
        }
    }

    public void Add(int amount) => Saved.Item = Math.Clamp(Saved.Item + amount, 0, PerDay);

    public void SetUnlimitedEnergy(bool enabled)
    {
        UnlimitedEnergy = enabled;
        _onUnlimitedEnergyUpdate.Invoke(enabled);
    }
}
