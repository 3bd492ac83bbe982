using Nubbix.Services.Saving;

/// <summary>Saves in bursts, faster than the disk can write.</summary>
internal static class Saves
{
    /// <summary>Increments and saves a counter until the process is killed. Prints the value loaded at start-up, then the value on disk after each burst.</summary>
    public static async Task SaveForEver(string home)
    {
        var log = new Log();
        log.Written += entry => Console.Error.WriteLine(entry);
        using var folder = DataFolder.Open(home, log);
        using var host = new HeadlessHost(new Empty(), install: container =>
        {
            container.Value(folder);
            BackendServiceInstaller.Install(container);
        });
        await host.Game.Container.Resolve<IBackendService>().Bootstrap();

        var saving = host.Game.Container.Resolve<ISavingService>();
        var number = saving.GetPackage("NUMBER", 0);
        var trail = saving.GetPackage("TRAIL", new List<int>());
        Console.WriteLine($"{number.Item} {(trail.Item.Count == 0 ? 0 : trail.Item[^1])}");

        while (true)
        {
            for (var i = 0; i < 5; i++)
            {
                number.Item++;
                trail.Item.Add(number.Item);
                if (trail.Item.Count > 2000)
                    trail.Item.RemoveAt(0);
                saving.Save();
            }
            folder.Finish();
            Console.WriteLine(number.Item);
        }
    }

    private sealed class Empty : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }
}
