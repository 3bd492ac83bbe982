using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.Store;

namespace Nubbix.Services.Offers;

/// <summary>The age check that keeps small children from making purchases.</summary>
public sealed class AgeQuestion(
    [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, IRemoteConfigService remoteConfig, ISavingService saving, IAnalyticsService analytics)
{
    public async Task<bool> IsOldEnough()
    {
        // read the answer first, whatever the config says: the first read adds it to the save
        var isKnown = saving.GetPackage(AgeAlert.AGE_IS_VALID, false).Item && remoteConfig.GetValue("showAgeModalOnes").BoolValue;
        if (isKnown || !remoteConfig.GetValue("showAgeModal").BoolValue)
            return true;
        var isValid = await alerts.Enqueue<AgeAlert>().GetResult();
        analytics.TrackEvent("age_modal", "close", new() { ["is_age_valid"] = isValid });
        return isValid;
    }
}
