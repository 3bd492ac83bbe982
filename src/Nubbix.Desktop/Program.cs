using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Network;
using Nubbix.UI.Debug;

var options = new DesktopOptions("Nubbix")
{
    Folder = DataFolder.Usual("nubbix"),
    Icons = ["pictures/window/icon-256", "pictures/window/icon-48", "pictures/window/icon-32", "pictures/window/icon-16"],
};
// --lessons is for trying the lessons that come after the care lessons (feeding, washing and so on), so it skips the care lessons
var skipsCareLessons = args.Contains("--debug") || args.Contains("--lessons");
return DesktopHost.Run(options, () => new AppScene { StartsAfterLessons = skipsCareLessons, HasAdverts = args.Contains("--adverts"), HasTabs = args.Contains("--tabs") }, Install);

void Install(Container container)
{
    if (Array.IndexOf(args, "--services") is >= 0 and var at && at + 1 < args.Length)
        container.Value(ServiceAddresses.On(args[at + 1], Environment.GetEnvironmentVariable("NUBBIX_SERVICES_TOKEN") ?? ""));
    if (args.Contains("--debug"))
        container.Single<DebugPanel>();
    if (args.Contains("--lessons"))
        container.Resolve<SignalBus>().Subscribe<GameBootstrappedSignal>(() => container.Resolve<ITutorialService>().Reopen());
}
