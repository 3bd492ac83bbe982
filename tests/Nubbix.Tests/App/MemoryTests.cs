/*
 * Measures whether scenes, assets and outfits are released, using two kinds of evidence: weak
 * references that must die and heap sizes that must stop growing. One game serves a whole test,
 * which repeats a visit or a change and compares late measurements with early ones. Leave and
 * Return switch between the home scene and an empty one, and VisitMap opens and closes the level
 * map.
 */
using System.Runtime.CompilerServices;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Customization;
using Nubbix.Tests.Pet;
using Nubbix.UI.LevelMap;

namespace Nubbix.Tests.App;

/// <summary>Test collection that runs without parallel tests, whose allocations would distort memory measurements.</summary>
[CollectionDefinition(DisableParallelization = true)]
public sealed class Alone;

/// <summary>
/// Heap size is counted for the whole process, so tests running at the same time would show up in
/// the numbers.
/// </summary>
[Collection<Alone>]
public sealed class MemoryTests : IDisposable
{
    private readonly PetGame _game = new();

    /// <summary>
    /// An empty scene to go to, so that what remains allocated there isn't the scene's own content.
    /// </summary>
    public MemoryTests() => _game.Resolve<Scenes>().Register("Elsewhere", () => new TestScene(_ => { }));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Leaving_the_home_scene_frees_it_and_its_assets()
    {
        // Later results are compared with index 1, the second visit, because the first one also
        // fills caches that stay.
        var (away, home) = (new List<long>(), new List<long>());
        for (var visit = 0; visit < 10; visit++)
        {
            var left = Leave();
            // The forced collection has to come before the IsAlive check, as a weak reference is
            // cleared only when its target is collected.
            away.Add(GC.GetTotalMemory(forceFullCollection: true));
            Assert.False(left.IsAlive, "the unloaded home scene is still referenced");
            Return();
            home.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        // no lower bound: garbage of earlier tests may be collected late
        Assert.InRange(home[^1], 0, 1.05 * home[1]);
        // the allowed growth away from home is 5% of the memory used at home, as 5% of the much smaller amount used away wouldn't cover caches that fill once
        Assert.InRange(away[^1] - away[1], long.MinValue, 0.05 * home[1]);
        // Guards against a home scene that is unloaded but leaves most of its memory behind.
        Assert.True(away[^1] < home[^1] / 2, $"{away[^1] / 1e6:F0} of {home[^1] / 1e6:F0} MB remain allocated");
    }

    [Fact]
    public void A_hundred_outfit_changes_leak_no_memory()
    {
        var (wardrobe, memory) = (_game.Resolve<ICustomizationService>(), new List<long>());
        // The stock is run through twice, so each item is worn again after its first use. Memory
        // is measured after changes 50 and 100, so the stock needs at least 50 items for memory[1]
        // to exist.
        foreach (var (i, item) in WardrobeStock.All.Items.Items.Concat(WardrobeStock.All.Items.Items).Index())
        {
            _game.Host.Do(() =>
            {
                wardrobe.ForceUnlock(item, isNewItem: false);
                Assert.True(wardrobe.TrySelectItem(item));
            });
            _game.Host.Run(0.4, frame: 0.05f);
            if (i % 50 == 49)
                memory.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        Assert.InRange(memory[1], 0, 1.02 * memory[0]);
    }

    [Fact]
    public void Closing_the_level_map_frees_it_and_its_assets()
    {
        var memory = new List<long>();
        for (var visit = 0; visit < 5; visit++)
        {
            var map = VisitMap();
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
            Assert.False(map.IsAlive, "the closed map scene is still referenced");
        }
        Assert.InRange(memory[^1], 0, 1.02 * memory[1]);
    }

    /// <summary>
    /// Not inlined, so that the local references to the screen and the scene end with this method
    /// and can't keep the map alive in the test.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference VisitMap()
    {
        var screens = _game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        _game.Host.Do(() => screens.Push<LevelMapScreen>().StaysOpen = true);
        _game.Host.Run(6, frame: 0.05f);
        // Taken while the map is open, since it can't be looked up once it has closed.
        var map = new WeakReference(_game.Resolve<Scenes>().Find(LevelMapScene.Name)!);
        _game.Host.Do(screens.Pop);
        _game.Host.Run(2, frame: 0.05f);
        return map;
    }

    // a separate method, so that the test's stack frame doesn't keep the scene alive
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference Leave()
    {
        var home = new WeakReference(_game.Home);
        _game.Host.Do(() => _ = _game.Resolve<Scenes>().Load("Elsewhere", LoadMode.Single));
        _game.Host.Run(1);
        Assert.Null(_game.Home);
        return home;
    }

    private void Return()
    {
        // The task is discarded because the command proceeds as the host runs. The assertion below
        // confirms that three seconds were enough.
        _game.Host.Do(() => _ = Command.Create<ApplyMainGameState>(_game.Host.Game.Container).Execute());
        _game.Host.Run(3);
        Assert.NotNull(_game.Home);
    }
}
