using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Game;

public sealed class GameStatsTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Wardrobe_stats_persist_across_runs_and_the_current_context_is_tracked()
    {
        using (var game = new PetGame(_folder.Path))
        {
            var signals = game.Resolve<SignalBus>();
            signals.Fire(new CustomizationCategoryOpened(CustomizationType.Hat));
            signals.Fire(new CustomizationCategoryOpened(CustomizationType.Hat));
        }
        using var next = new PetGame(_folder.Path);
        var wardrobe = next.Resolve<ICustomizationService>();
        Assert.True(wardrobe.ActualItemsSetConfig.TryGetItemById("straw_hat", out var hat) && wardrobe.TrySelectItem(hat));
        var stats = next.Resolve<IGameStatsService>();
        var seen = stats.GetTracker<CustomizationGameStatsTracker>()!;
        Assert.Equal((2, 1, 2), (seen.GetNumberOfCategoryOpening(CustomizationType.Hat), seen.GetCategoryOpenSessionNumber(CustomizationType.Hat), seen.GetLastWearSessionNumber(CustomizationType.Hat)));

        var changes = stats.CurrentSessionContextChangeCount;
        new Player(next).GoTo("Satiety");
        Assert.Equal((ContextType.Satiety, changes + 1), (stats.CurrentContextPropertyType, stats.CurrentSessionContextChangeCount));
    }
}
