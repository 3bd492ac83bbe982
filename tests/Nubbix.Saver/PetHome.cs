using System.Text.Json.Nodes;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;

internal static class PetHome
{
    /// <summary>Starts the whole game and waits for the home scene. Daily rewards are off unless "tune" sets them.</summary>
    public static HeadlessHost Enter(string folder, Action<JsonObject>? tune = null, DateTimeOffset? start = null)
    {
        var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, start: start, install: container => container.Instance(DataFolder.Open(folder, container.Resolve<Log>())));
        var tuning = host.Game.Container.Resolve<RemoteConfigDefaults>().GetDefaults();
        tuning["dailyRewardConfig"] = new JsonArray();
        tune?.Invoke(tuning);
        host.RunUntil(() => host.Log.Any(entry => entry.Text == AppEntryPoint.Arrival));
        return host;
    }
}
