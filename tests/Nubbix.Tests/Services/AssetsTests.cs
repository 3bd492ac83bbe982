using Nubbix.Services.Assets;

namespace Nubbix.Tests.Services;

public class AssetsTests
{
    [Fact]
    public async Task An_asset_stays_loaded_while_it_has_references_or_instances()
    {
        using var host = new HeadlessHost(new TestScene(scene => AssetsServiceInstaller.Install(scene.Container)));
        var assets = host.Game.Container.Resolve<IAssetsService>();
        var content = host.Game.Container.Resolve<Content>();

        var owner = new PersistentAssetContainersProvider<Model>(assets);
        var first = await owner.GetContainer("models/none");
        Assert.Same(first, await owner.GetContainer("models/none"));
        Assert.Same(first, await assets.GetContainer<Model>("models/none"));
        Assert.Equal(1, content.Reads);

        var instance = first.CreateInstance(host.Game.Scenes.All[0].Root);
        owner.ReleaseContainers();
        assets.ReleaseContainer(first);
        Assert.Same(first, await assets.GetContainer<Model>("models/none"));

        // destroying an instance's node releases that instance's reference to the asset
        var egg = first.CreateInstance(host.Game.Scenes.All[0].Root, model => new Node("Egg", model.Build()));
        Assert.Equal(("Egg", 2), (egg.Name, first.RefsCount));
        egg.Destroy();
        Assert.Equal(1, first.RefsCount);

        first.ReleaseInstance(instance);
        Assert.True(instance.IsDestroyed);
        assets.ReleaseContainer(first);
        Assert.NotSame(first, await assets.GetContainer<Model>("models/none"));
        assets.ReleaseContainer(first);
        Assert.Contains(host.Log, entry => entry.Text == "Cannot find container with provided ref models/none");
    }

    [Fact]
    public void A_locked_file_is_tried_again_after_2_4_and_8_seconds_and_a_damaged_one_is_not()
    {
        using var host = new HeadlessHost(new TestScene(_ => { }));
        var (folder, log) = (Directory.CreateTempSubdirectory(), host.Game.Container.Resolve<Log>());
        var content = new Content(log, folder.FullName);
        var assets = new AssetsService(content, host.Game.Container.Resolve<Waits>(), log);
        var file = Path.Combine(folder.FullName, "model.glb");
        File.WriteAllBytes(file, []);

        Task<AssetContainer<Model>> loading = null!;
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            host.Do(() => loading = assets.GetContainer<Model>("model"));
            host.Run(13);
        }
        Assert.Equal((3, false), (content.Reads, loading.IsCompleted));

        host.Run(1.5);
        folder.Delete(recursive: true);
        Assert.Equal((true, 4, 1), (loading.IsCompletedSuccessfully, content.Reads, content.Count));
        Assert.Equal(["opened", "opened", "opened", "read"], host.Log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.Text.Split(' ')[^1]));
    }
}
