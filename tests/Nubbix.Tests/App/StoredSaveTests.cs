using System.Text.Json.Nodes;
using Corvadel.InApp;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.Saving;
using Nubbix.Services.Settings;
using Nubbix.Tests.Garden;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Saving;
using static Nubbix.Game.MiniGames.Garden.PlantState;

namespace Nubbix.Tests.App;

/// <summary>Tests with the save of a long game, which an earlier build wrote. Don't renew the file: it stands for the players' saves.</summary>
public sealed class StoredSaveTests : IDisposable
{
    private const string Experience = "EXPERIENCE/XP";

    /// <summary>Packages that change as soon as the game runs: the needs, the time of the visit, and the first gift of the queue, which is given at once.</summary>
    private static readonly string[] Changing = [Profile.TimeKey, "Properties", "IAP/LastTimeOpen", "LEVELS_REWARDS/REWARD_CONFIGS_QUEUE", "FOOD_SERVICE/FOOD_RECORDS"];

    private static readonly string Fixture = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "App", "Saves", "3.7.0.json"));
    private static readonly SavedProfile Stored = new((string)JsonNode.Parse(Fixture)![Profile.CacheKey]!);

    private readonly TemporaryFolder _folder = new();

    public StoredSaveTests() => File.WriteAllText(Current, Fixture);

    private string Current => _folder["preferences.json"];
    private string Backup => _folder["preferences.json.last"];

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void An_earlier_save_is_loaded_with_everything_in_it()
    {
        using var game = new PetGame(_folder.Path, Stored.Time);
        game.Host.Do(game.Resolve<ISavingService>().Save);
        var saved = game.Resolve<Profile>().Stored.Members;
        Assert.All(Stored.Members.Where(member => !Changing.Contains(member.Key)), member => Assert.Equal(member, new(member.Key, saved[member.Key])));
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);

        // by name, because most enumerations are saved as numbers
        Assert.Equal((12, 89), (game.Experience.Level, game.Experience.CurrentXP));
        Assert.Equal("Apple 7, Burger 7, Cake 7, Pepper 13, Tomato 12, Worm 13, Bacon 19, Banana 23, Carrot 23, Chicken 22, Hotdog 26, Pancake 28",
            Each<FoodType>(type => game.Foods.GetFoodRecordByType(type).Count));
        Assert.Equal("Apple 1, Burger 5, Cake 5, Pepper 4, Tomato 5, Worm 6, Bacon 7, Banana 8, Carrot 9, Chicken 11, Hotdog 13, Pancake 14",
            Each<FoodType>(type => game.Foods.GetSubstanceRecordByType(type).Count));
        Assert.Equal("Blue 4, Cyan 4, Orange 5, Yellow 6, Premium 5, Cosmos 6, Rainbow 7, Snowflake 9, Turtle 10, Potion 11",
            Each<SoapType>(type => game.Resolve<IWashingService>().GetSoapRecordByType(type).Count));
        Assert.Equal("AllReward 5, HatAndBrows 2, ChinAndTeeth 3, Color 4, NoseAndEye 5, TutorialEgg 6",
            Each<LootBoxType>(type => game.Resolve<ILootBoxService>().GetLootBoxRecordByType(type).Count));
        Assert.Equal("Mood 0, Satiety 90, Hygiene 100, Energy 50, Cleaning 100, Washing 100", Each<PropertyType>(type => (int)Math.Round(100 * game.Level(type))));
        Assert.Equal("Seeds -1, Fertilizer 11, WateringCan 1, Shovel -1", Each<GardenToolType>(type => game.Resolve<IGardenToolService>().GetToolRecord(type)?.AmountValue));
        Assert.Equal((41, 17), (game.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Snake, 0), game.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Plank, 0)));
        Assert.Equal([RewardType.Soap, RewardType.Substance, RewardType.LootBox], game.Resolve<ILevelsRewardsService>().RewardConfigsQueue.Select(reward => reward.Type));
        Assert.Collection(game.Resolve<IGameTasksService>().Tasks,
            task => Assert.Equal(MiniGameType.StairMaster, Assert.IsType<ReachMiniGameTargetScoreTask>(task).MiniGameType),
            task => Assert.Equal(PropertyType.Energy, Assert.IsType<FillPropertyToLevelTask>(task).Property),
            task => Assert.Equal((SoapType.Turtle, 2), (Assert.IsType<UseSoapMultipleTimesTask>(task).SoapType, task.Count)));
        var looks = game.Resolve<ICustomizationService>();
        Assert.Equal("gardener_chest", Assert.Single(looks.ChestsSetConfig.Chests, looks.IsChestOwned).Id);
        Assert.Equal("flowerpot_hat", looks.CurrentProfile.Hat?.Id);
        Assert.False(game.Resolve<ISettingsService>().GetMusicStatus());

        var saving = game.Resolve<ISavingService>();
        var purchases = saving.GetPackage<Dictionary<string, PurchaseData>>(PurchaseSavingsStorage.Key, []).Item;
        Assert.Equal((ProductKind.NonConsumable, ProductKind.Subscription), (purchases["no_adverts"].Type, purchases["parcel_weekly"].Type));
        var pending = saving.GetPackage<Dictionary<string, string>>("OffersService/PENDING_OFFERS_KEY", []).Item["look_half"];
        var offer = game.Resolve<TypedJson>().Read<CachedOfferData>(pending).Offer;
        Assert.Equal((OfferType.Product, FeatureType.ChestOffer), (offer.Type, Assert.Single(offer.Features).Type));

        game.TakeGifts();
        Assert.Equal([SproutState, FloweringState, FloweringState, SproutState], new Gardener(game).States);
    }

    [Fact]
    public void One_wrong_bit_costs_at_most_what_came_after_the_backup()
    {
        var tries = RandomRun.IsLong ? 1000 : 50;
        var fromBackup = Visit();
        File.WriteAllText(Current, Fixture);
        using (var game = new PetGame(_folder.Path, Stored.Time))
            game.Host.Do(() => game.Experience.AddExperience(1));
        var bytes = File.ReadAllBytes(Current);
        string[] expected = [Visit(), fromBackup];
        Assert.NotEqual(expected[0], expected[1]);

        for (var i = 0; i < tries; i++)
        {
            // an odd step, so that every bit of a byte gets its turn
            var bit = i * (bytes.Length * 8 / tries | 1);
            bytes[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(Current, bytes);
            File.WriteAllText(Backup, Fixture);
            bytes[bit / 8] ^= (byte)(1 << bit % 8);
            Assert.True(expected.Contains(Visit()), $"Bit {bit} changed more");
        }

        // returns all that the game saves after a short visit, such as the needs and the settings
        string Visit()
        {
            new PetGame(_folder.Path, Stored.Time + TimeSpan.FromHours(5)).Dispose();
            // a wrong bit in a checksum's name leaves a member that nothing uses, so ignore the checksums by their length
            return string.Join('\n', JsonNode.Parse(File.ReadAllText(Current))!.AsObject().Where(member => member.Key != "ProfileGeneration" && $"{member.Value}".Length != 64));
        }
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("")]
    [InlineData("""{"events": "[]", "session": 5}""")]
    [InlineData("""{"ProfileCache": "{\"EXPERIENCE/LEVEL\": \"{\\\"Item\\\":1}\"}", "ProfileChecksum": "of another profile"}""")]
    public void The_backup_of_a_damaged_save_survives_until_the_game_has_saved_it(string damaged)
    {
        File.Move(Current, Backup);
        File.WriteAllText(Current, damaged);
        // killed before the first save
        using (var game = new ServicesGame(_folder.Path).Load())
            Assert.Equal(12, game.Saving.GetPackage("EXPERIENCE/LEVEL", 0).Item);
        Assert.Equal(damaged, File.ReadAllText(_folder["preferences.json.kept-1"]));

        for (var visit = 0; visit < 2; visit++)
        {
            using var game = new PetGame(_folder.Path, Stored.Time);
            Assert.Equal(12, game.Experience.Level);
        }
        Assert.All([Current, Backup], file => Assert.Contains("flowerpot_hat", File.ReadAllText(file)));
        Assert.Single(Directory.GetFiles(_folder.Path, "*.kept-*"));
    }

    [Fact]
    public void A_save_that_cannot_be_opened_is_reported_and_left_alone()
    {
        using (new FileStream(Current, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            using var game = new PetGame(_folder.Path, Stored.Time);
            game.Host.Run(1);
            var notice = Assert.IsType<UnsavedModal>(game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current);
            Assert.Contains(notice.Node.GetInChildren<Label>(), label => label.Text == "Pet not loaded");
            game.Host.Run(25, frame: 0.1f);
        }
        Assert.Equal(Fixture, File.ReadAllText(Current));
        Assert.Single(Directory.GetFiles(_folder.Path, "preferences*"));
    }

    [Fact]
    public void A_save_on_a_disk_that_is_plugged_in_during_play_is_reported_and_left_alone()
    {
        var (link, disk) = (_folder["link"], _folder["disk"]);
        var unplugged = Directory.CreateDirectory(_folder["unplugged"]);
        File.Move(Current, Path.Combine(unplugged.FullName, "preferences.json"));
        File.CreateSymbolicLink(link, disk);
        using (var game = new PetGame(link, Stored.Time))
        {
            Expect("Not saved");
            unplugged.MoveTo(disk);
            Expect("Pet not loaded");

            void Expect(string title)
            {
                var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
                // the game tries to save every 20 seconds
                game.Host.Run(21, frame: 0.1f);
                game.Resolve<DataFolder>().Finish();
                game.Host.Run(1);
                var notice = Assert.IsType<UnsavedModal>(modals.Current);
                Assert.Contains(notice.Node.GetInChildren<Label>(), label => label.Text == title);
                notice.Node.GetInChildren<Button>().Single().Click();
                game.Host.Run(2);
                Assert.Null(modals.Current);
            }
        }
        Assert.Equal(Fixture, File.ReadAllText(Path.Combine(disk, "preferences.json")));
    }

    private static string Each<T>(Func<T, int?> count) where T : struct, Enum =>
        string.Join(", ", Enum.GetValues<T>().Select(type => (type, Count: count(type))).Where(one => one.Count is not null).Select(one => $"{one.type} {one.Count}"));
}
