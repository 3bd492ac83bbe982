using System.Runtime.CompilerServices;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Customization;
using Nubbix.Tests.Pet;
using Nubbix.UI.LevelMap;

namespace Nubbix.Tests.App;

/// <summary>What other tests keep in memory meanwhile would count.</summary>
[CollectionDefinition(DisableParallelization = true)]
public sealed class Alone;

[Collection<Alone>]
public sealed class MemoryTests : IDisposable
{
    private readonly PetGame _game = new();

    public MemoryTests() => _game.Resolve<Scenes>().Register("Elsewhere", () => new TestScene(_ => { }));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_home_that_was_left_is_gone_with_all_that_it_loaded()
    {
        var (away, home) = (new List<long>(), new List<long>());
        for (var visit = 0; visit < 10; visit++)
        {
            var left = Leave();
            away.Add(GC.GetTotalMemory(forceFullCollection: true));
            Assert.False(left.IsAlive, "somebody holds a home that was left");
            Return();
            home.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        // it may shrink: what earlier tests left behind goes late
        Assert.InRange(home[^1], 0, 1.05 * home[1]);
        // what is made once and kept counts little beside a home, but much beside what is left without it
        Assert.InRange(away[^1] - away[1], long.MinValue, 0.05 * home[1]);
        Assert.True(away[^1] < home[^1] / 2, $"{away[^1] / 1e6:F0} of {home[^1] / 1e6:F0} MB stay");
    }

    [Fact]
    public void A_hundred_changes_of_clothes_leave_nothing_behind()
    {
        var (wardrobe, memory) = (_game.Resolve<ICustomizationService>(), new List<long>());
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
    public void A_map_that_was_closed_is_gone_with_all_that_it_loaded()
    {
        var memory = new List<long>();
        for (var visit = 0; visit < 5; visit++)
        {
            var map = VisitMap();
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
            Assert.False(map.IsAlive, "somebody holds a map that was closed");
        }
        Assert.InRange(memory[^1], 0, 1.02 * memory[1]);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference VisitMap()
    {
        var screens = _game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        _game.Host.Do(() => screens.Push<LevelMapScreen>().StaysOpen = true);
        _game.Host.Run(6, frame: 0.05f);
        var map = new WeakReference(_game.Resolve<Scenes>().Find(LevelMapScene.Name)!);
        _game.Host.Do(screens.Pop);
        _game.Host.Run(2, frame: 0.05f);
        return map;
    }

    // apart from the test, whose stack would hold the scene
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
        _game.Host.Do(() => _ = Command.Create<ApplyMainGameState>(_game.Host.Game.Container).Execute());
        _game.Host.Run(3);
        Assert.NotNull(_game.Home);
    }
}
