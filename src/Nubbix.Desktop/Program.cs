using Engine.Desktop;
using Nubbix.App;
using Nubbix.UI.Debug;

var folder = DataFolder.Usual("nubbix");
try
{
    return DesktopHost.Run(
        new DesktopOptions("Nubbix") { LogFolder = folder, Icons = ["pictures/window/icon-256", "pictures/window/icon-48", "pictures/window/icon-32", "pictures/window/icon-16"] },
        () => new AppScene(),
        container =>
        {
            container.Instance(DataFolder.Open(folder, container.Resolve<Log>()));
            if (args.Contains("--debug"))
                container.Single<DebugPanel>();
        });
}
catch (FolderInUseException)
{
    Console.Error.WriteLine("Nubbix is running already.");
    return 1;
}
