using Nubbix.Services.AppState;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Services;

public class LocalSavingTests
{
    [Fact]
    public void Packages_are_stored_on_focus_loss_and_a_damaged_one_is_reset()
    {
        using var game = new PetGame();
        var (preferences, first) = (game.Resolve<Preferences>(), game.Host.Game.Container.Create<LocalSavingService>());
        var coins = first.GetPackage("coins", 1);
        first.GetPackage("name", "Nub");
        first.OnBeforeSave.AddListener(() => coins.Item = 5);
        Assert.Same(coins, first.GetPackage("coins", 2));
        game.Host.Run(30, frame: 0.1f);
        Assert.False(preferences.Has("savedKeys/coins"));

        game.Host.Game.SetFocus(false);
        game.Host.Step();
        Assert.Equal(",coins,name", preferences.GetString("savedKeys/__dic_keys__"));

        preferences.SetString("savedKeys/name", "{oops");
        var second = game.Host.Game.Container.Create<LocalSavingService>();
        var name = second.GetPackage("name", "New");
        Assert.Equal((5, "New"), (second.GetPackage("coins", 0).Item, name.Item));

        game.Resolve<SignalBus>().Subscribe<AppQuitSignal>(() => name.Item = "Last");
        game.Host.Game.Quit();
        Assert.Equal("Last", game.Host.Game.Container.Create<LocalSavingService>().GetPackage("name", "").Item);
    }
}
