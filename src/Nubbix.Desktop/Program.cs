using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Services.StartScreens;
using Nubbix.UI.Debug;

var folder = DataFolder.Usual("nubbix");
var options = new DesktopOptions("Nubbix")
{
    LogFolder = folder,
    Icons = ["pictures/window/icon-256", "pictures/window/icon-48", "pictures/window/icon-32", "pictures/window/icon-16"],
};
try
{
    return DesktopHost.Run(options, () => new AppScene(), Install);
}
catch (FolderInUseException)
{
    Console.Error.WriteLine("Nubbix is running already.");
    return 1;
}

void Install(Container container)
{
    if (args.Contains("--debug"))
        container.Single<DebugPanel>();
    container.Instance(DataFolder.Open(folder, container.Resolve<Log>()));
    // loading leaves much behind; tidied up now, it costs a frame that is long anyway
    container.Resolve<SignalBus>().Subscribe<MainGameStateAppliedSignal>(() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true));
}
