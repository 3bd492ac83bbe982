using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Migrations;

namespace Nubbix.Tests.Services;

public sealed class MigrationTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private void Run(Action<ServicesGame> before, Action<ServicesGame> after, int session = 2, string version = "3.8 (77)")
    {
        using var game = new ServicesGame(_folder.Path, version);
        before(game);
        game.Get<Migrator>().Run(session);
        game.Load();
        after(game);
        game.LoseFocus();
    }

    [Fact]
    public void Data_of_an_early_version_is_migrated_to_the_profile()
    {
        Run(game =>
        {
            var store = game.Preferences;
            store.SetString("INSTALL_VERTION", "3.6.9");
            store.SetString("savedKeys/__dic_keys__", ",COINS,BROKEN");
            store.SetString("savedKeys/COINS", """{"$type":"SaveContainer<int>","Item":12}""");
            store.SetString("savedKeys/BROKEN", "{");
            store.SetInt("CURRENCY/BALANCE", 5001);
            store.SetInt("EXPERIENCE/LEVEL", 4);
            store.SetString("TUTORIAL/__dic_keys__", ",Feeding");
            store.SetInt("TUTORIAL/Feeding", 1);
        },
        game =>
        {
            Assert.Equal(12, game.Saving.GetPackage("COINS", 0).Item);
            Assert.Equal(4, game.Saving.GetPackage("EXPERIENCE/LEVEL", 0).Item);
            Assert.True(game.Saving.GetPackage("TUTORIAL", new Dictionary<string, bool>()).Item["Feeding"]);
            var boxes = Assert.Single(game.Saving.GetPackage("LootBox_Service/LootBoxRecord", new List<LootBoxRecord>()).Item);
            Assert.Equal((LootBoxType.AllReward, 2), (boxes.Type, boxes.Count));
            Assert.True(game.Preferences.Has("savedKeys/LootBox_Service/LootBoxRecord"));
            Assert.Equal("3.8.0", game.Get<Migrator>().VersionString);
        });
    }

    [Fact]
    public void The_readable_parts_of_the_oldest_save_format_are_migrated()
    {
        Run(game => game.Preferences.SetString("Save", """
            {
                "Properties": {"item": {"_list": {"$type": "List", "$values": [{"$type": "Pet.MoodProperty, Pet", "level": 0.25, "Min": 0.0, "Max": 1.0}]}}},
                "Modifiers": {"item": [{"$type": "Pet.ContinuousEnergyModifier, Pet", "_tags": ["MT/SLEEPING"], "_diffBySecond": 0.5}]},
                "FOOD_SERVICE/FOOD_RECORDS": {"item": [{"type": 2, "count": 7}]},
                "WASHING_SERVICE/SOAP_RECORDS": {"item": [{"type": 8, "count": 2, "resource": 1}]},
                "FOOD_SERVICE/ SUBSTANCE_RECORDS": {"item": [{"type": "many"}]}
            }
            """),
        game =>
        {
            Assert.Equal(new PropertyRecord(PropertyType.Mood, 0.25f, 0, 1), Assert.Single(game.Saving.GetPackage<List<PropertyRecord>?>("Properties", null).Item!));
            var modifier = Assert.Single(game.Saving.GetPackage<List<ModifierRecord>?>("Modifiers", null).Item!);
            Assert.Equal((PropertyType.Energy, 0.5f, "MT/SLEEPING"), (modifier.Type, modifier.DiffBySecond, modifier.Tags.Single()));
            var food = Assert.Single(game.Saving.GetPackage<List<FoodRecord>?>("FOOD_SERVICE/FOOD_RECORDS", null).Item!);
            Assert.Equal((FoodType.Cake, 7), (food.Type, food.Count));
            var soap = Assert.Single(game.Saving.GetPackage<List<SoapRecord>?>(WashingService.SoapRecordsKey, null).Item!);
            Assert.Equal((SoapType.Turtle, 2, 1), (soap.Type, soap.Count, soap.Resource));
            Assert.Contains("SUBSTANCE", Assert.Single(game.Complaints));
        });
    }

    /// <summary>A game that was closed on its first splash screen has stored only its version.</summary>
    [Fact]
    public void A_player_without_old_data_keeps_the_starting_eggs() =>
        Run(game => game.Preferences.SetString("INSTALL_VERTION", "3.6.9"), game => Assert.Null(game.Saving.GetPackage<List<LootBoxRecord>?>("LootBox_Service/LootBoxRecord", null).Item));

    [Theory]
    [InlineData("")]
    [InlineData("1.0.0")]
    public void A_profile_in_use_is_never_replaced(string storedVersion)
    {
        Run(_ => { }, game => game.Saving.GetPackage("COINS", 5), session: 1, version: "1.0");
        Run(game => game.Preferences.SetString("INSTALL_VERTION", storedVersion), game => Assert.Equal(5, game.Saving.GetPackage("COINS", 0).Item));
    }
}
