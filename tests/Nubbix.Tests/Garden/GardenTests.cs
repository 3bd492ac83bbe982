using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Tests.Pet;
using Nubbix.UI.Rewards;
using static Nubbix.Game.MiniGames.Garden.PlantState;

namespace Nubbix.Tests.Garden;

public sealed class GardenTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void All_four_kinds_are_planted_cared_for_and_harvested_by_hand_and_stay_so_after_a_restart()
    {
        DateTimeOffset left;
        PlantGrowth[] growth;
        using (var game = new PetGame(_folder.Path))
        {
            var gardener = new Gardener(game);
            for (var pot = 0; pot < 4; pot++)
                gardener.Use(GardenToolType.Seeds, pot);
            Assert.All(gardener.States, state => Assert.Equal(SproutState, state));
            Assert.Equal([0, 1, 2, 3], gardener.Plants.Select(plant => plant.PlantIndex));

            for (var pot = 0; pot < 4; pot++)
            {
                gardener.Use(GardenToolType.Fertilizer, pot);
                gardener.Water(pot, 1);
            }
            Assert.All(gardener.States, state => Assert.Equal(FloweringState, state));
            game.Host.Skip(TimeSpan.FromHours(1));
            game.Host.Run(0.5);
            Assert.All(gardener.States, state => Assert.Equal(HarvestState, state));

            for (var pot = 0; pot < 3; pot++)
            {
                gardener.Use(GardenToolType.Shovel, pot);
                Assert.IsType<PresenterScreen>(gardener.Screens.Current);
                gardener.Collect();
                game.Host.Run(1);
            }
            gardener.Use(GardenToolType.Seeds, 1);
            growth = [.. gardener.Plants.Select(plant => plant.Growth)];
            Assert.Equal([EmptyState, SproutState, EmptyState, HarvestState], gardener.States);
            Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
            left = game.Host.UtcNow;
        }
        using var next = new PetGame(_folder.Path, left);
        Assert.Equal(growth, new Gardener(next).Plants.Select(plant => plant.Growth));
    }
}
