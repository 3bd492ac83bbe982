using System.Runtime.CompilerServices;
using Nubbix.App;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Services.AppSession;
using Nubbix.Services.AppState;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.App;

/// <summary>Tests restarting the game with another saved profile in the same window.</summary>
[Collection<Alone>]
public sealed class RestartTests : IDisposable
{
    private readonly TemporaryFolder _folder = new(), _elsewhere = new();

    public void Dispose()
    {
        _folder.Dispose();
        _elsewhere.Dispose();
    }

    [Fact]
    public void The_old_game_does_not_overwrite_the_profile_that_replaces_it()
    {
        var other = ProfileWithCakes(3);
        using (var game = new PetGame(_folder.Path))
        {
            game.Foods.RemoveFood(FoodType.Cake);
            Adopt(game, other);
            Assert.Equal(3, Cakes(game));
            Assert.Equal("body_mint", game.Resolve<ICustomizationService>().DefualtProfile.Body!.Id);
            game.Host.Run(30, frame: 0.1f);
        }
        using var next = new PetGame(_folder.Path);
        Assert.Equal(3, Cakes(next));
    }

    [Fact]
    public void A_restart_behind_another_window_stays_without_focus()
    {
        using var game = new PetGame(_folder.Path);
        game.Host.Game.SetFocus(false);
        Adopt(game, ProfileWithCakes(3));
        Assert.False(game.Resolve<IAppStateService>().HasFocus);
    }

    [Fact]
    public void Twenty_restarts_leak_no_memory()
    {
        var other = ProfileWithCakes(3);
        using var game = new PetGame(_folder.Path);
        var memory = new List<long>();
        for (var i = 0; i < 20; i++)
        {
            var old = Replace(game, other);
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
            Assert.False(old.IsAlive, $"game {i} is still referenced");
        }
        TestContext.Current.TestOutputHelper!.WriteLine(string.Join(' ', memory.Select(bytes => $"{bytes / 1e6:F1}")));
        Assert.InRange(memory[^1], 0, 1.02 * memory[1]);
    }

    /// <summary>Includes restarts on the splash screen, during a scene transition and while a scene loads.</summary>
    [Fact]
    public void A_restart_works_at_any_moment()
    {
        using var game = new PetGame(_folder.Path);
        var random = new Random(5);
        for (var i = 0; i < 40; i++)
        {
            game.Host.Do(() => game.Resolve<AppEvents>().RequestRestart(_ => { }));
            game.Host.Run(random.NextDouble() * 4, frame: 0.03f);
        }
        Assert.True(game.Host.RunUntil(() => game.Home is not null));
        Assert.Equal(1, game.Resolve<IAppSessionService>().GetSessionNumber());
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Replace(PetGame game, string profile)
    {
        var old = new WeakReference(game.Host.Game);
        Adopt(game, profile);
        return old;
    }

    private static void Adopt(PetGame game, string profile)
    {
        var arrivals = Arrivals(game);
        game.Host.Do(() => game.Resolve<AppEvents>().RequestRestart(next => next.Resolve<Preferences>().SetString(Profile.CacheKey, profile)));
        Assert.True(game.Host.RunUntil(() => Arrivals(game) > arrivals, frame: 0.05f), string.Join('\n', game.Host.Log));
        game.Host.Step();
    }

    private string ProfileWithCakes(int count)
    {
        using (var game = new PetGame(_elsewhere.Path, tuning: [PetGame.FiftyCakes, ("defaultBodyColor", "\"body_mint\"")]))
        {
            while (Cakes(game) > count)
                game.Foods.RemoveFood(FoodType.Cake);
        }
        using var folder = DataFolder.Open(_elsewhere.Path, new Log());
        return new Preferences(folder, new AppEvents(new Log())).GetString(Profile.CacheKey);
    }

    private static int Arrivals(PetGame game) => game.Host.Log.Count(entry => entry.Text == AppEntryPoint.Arrival);
    private static int Cakes(PetGame game) => game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
}
