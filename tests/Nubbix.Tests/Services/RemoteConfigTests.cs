/*
 * Checks how configuration values are read, replaced by experiments and used to override texts.
 * Play starts a loaded game whose experiments are the given key and text pairs, and the tests then
 * read values through the config service. Problems show up in the game's complaints, so the tests
 * compare these as well as the values. The initialisation test builds its game without Play,
 * because it needs the state before loading.
 */
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Services.LocalizationParser;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Tests.Services;

public sealed class RemoteConfigTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// ServicesGame runs this install step after its own installers, so the experiments are
    /// registered last. Load then starts the config with them in place.
    /// </summary>
    private ServicesGame Play(params (string Key, string? Text)[] experiments) =>
        new ServicesGame(_folder.Path, install: container => container.Value<ISplitwell>(new Experiments(experiments))).Load();

    [Fact]
    public void Defaults_can_be_read_as_every_type()
    {
        using var game = Play(("sampleLength", "512"));
        var config = game.Get<IRemoteConfigService>();

        // A range rather than an exact count, so defaults can be added without touching the test,
        // while losing some below 358 fails it.
        Assert.InRange(game.Get<RemoteConfigDefaults>().GetDefaults().Count, 358, 1000);
        Assert.Equal("3", config.GetValue("finalTutorialStep").StringValue);
        Assert.Equal((3, 3.0), (config.GetValue("finalTutorialStep").LongValue, config.GetValue("finalTutorialStep").DoubleValue));
        Assert.True(config.GetValue("phrasesEnabled").BoolValue);
        Assert.Equal("", config.GetValue("backendUrlAndroid").StringValue);
        // The two list defaults differ: this one parses to null, the next to an empty list, so
        // callers have to expect both.
        Assert.Null(config.GetValue("crossPromoDataSet").Parse<List<string>>());
        Assert.Empty(config.GetValue("chestsToIgnore").Parse<List<string>>()!);
        // HasValue is true for a key that an experiment supplies and false for one that has just a
        // default, although both can be read.
        Assert.Equal((512, true, false), (config.GetValue("sampleLength").LongValue, config.HasValue("sampleLength"), config.HasValue("phrasesEnabled")));
        Assert.Empty(game.Complaints);

        // An unknown key reads as zero or false instead of throwing. It is read twice here but
        // leaves one complaint.
        Assert.Equal((0, false), (config.GetValue("no such key").LongValue, config.GetValue("no such key").BoolValue));
        Assert.Contains("no such key", Assert.Single(game.Complaints));
    }

    [Fact]
    public void An_invalid_value_falls_back_to_the_default_and_its_key_is_logged()
    {
        // Each text fails in its own way. 1e39 fits a double but not a float, whose limit is about
        // 3.4e38, and the twenty nines exceed a long, whose limit is about 9.2e18. Others are
        // valid JSON with unusable content, such as a null item, a food without properties or the
        // undefined food type 99.
        using var game = Play(("timeskipMinutes", "half an hour"), ("phrasesEnabled", "{"), ("levelsExperience", "[0, \"many\"]"),
            ("networkCheckInterval", "1e39"), ("volumeBackgroudndMusic", "NaN"), ("hygieneMaxDirtSpots", "99999999999999999999"),
            ("initialFoods", "[null]"), ("foodsImpact", """[{"type": "Apple"}]"""), ("energyFullDrainDuration", ""), ("offlineExperiences", "null"), ("adsBoxFoods", """[{"type": 99, "count": 1}]"""));
        var config = game.Get<IRemoteConfigService>();

        Assert.Equal(15, config.GetValue("timeskipMinutes").DoubleValue);
        Assert.True(config.GetValue("phrasesEnabled").BoolValue);
        Assert.Equal(0, config.GetValue("levelsExperience").Parse<List<float>>()![0]);
        Assert.True(double.IsFinite(config.GetValue("networkCheckInterval").DoubleValue) && double.IsFinite(config.GetValue("volumeBackgroudndMusic").DoubleValue));
        Assert.InRange(config.GetValue("hygieneMaxDirtSpots").LongValue, 1, 100);
        // The expected value comes from the defaults table, so changing that default does not
        // break the test.
        Assert.Equal((double)game.Get<RemoteConfigDefaults>().GetDefaults()["energyFullDrainDuration"]!, config.GetValue("energyFullDrainDuration").DoubleValue);
        Assert.NotEmpty(config.GetValue("offlineExperiences").Parse<List<OfflineExperience>>()!);
        Assert.DoesNotContain(null, config.GetValue("initialFoods").Parse<List<FoodRecord>>()!);
        Assert.DoesNotContain(config.GetValue("foodsImpact").Parse<List<FoodImpact>>()!, impact => impact.Properties is null);
        Assert.True(config.GetValue("adsBoxFoods").Parse<List<FoodRecord>>()!.TrueForAll(food => Enum.IsDefined(food.Type)));
        // The order is that of the reads above, not that of the arguments to Play, because a bad
        // value is reported when it is read. The key is the first quoted part of the message.
        Assert.Equal(["timeskipMinutes", "phrasesEnabled", "levelsExperience", "networkCheckInterval", "volumeBackgroudndMusic", "hygieneMaxDirtSpots",
            "energyFullDrainDuration", "offlineExperiences", "initialFoods", "foodsImpact", "adsBoxFoods"], game.Complaints.Select(text => text.Split('"')[1]));
    }

    [Fact]
    public void Reading_before_initialisation_throws()
    {
        // Not loaded on purpose: reading a value must throw until the config has been started.
        using var game = new ServicesGame(_folder.Path);
        var config = game.Get<IRemoteConfigService>();
        Assert.Throws<InvalidOperationException>(() => config.GetValue("phrasesEnabled"));

        // Taken before loading, so the same awaiter has to complete later. A frame alone does not
        // complete it; loading and one more frame do.
        var ready = config.InitializationAwaiter;
        game.Host.Step();
        Assert.False(ready.IsCompleted);
        game.Load();
        game.Host.Step();
        Assert.True(ready.IsCompleted);
    }

    [Fact]
    public void Remote_config_can_override_localised_texts()
    {
        // Both overrides mix usable and unusable entries: "bye" has an empty list and the second
        // "gift" has none at all. Neither may disturb the texts already in place.
        using var game = Play(
            ("_phrasesOverrideA", """[{"key": "gift", "entries": [{"language": "English", "text": "{count} pears"}]}, {"key": "bye", "entries": []}]"""),
            ("_phrasesOverrideB", """[{"key": "cake", "entries": [{"language": "English", "text": "Pie"}]}, {"key": "gift"}]"""));
        var texts = game.Get<Localization>();
        game.Host.Game.Container.AddTexts(("gift", "{count:plural:an apple|{} apples}"), ("bye", "Bye, {name}!"), ("cake", "Cake"));
        // The plural form picks its first part for 1 and its second for 3, where {} stands for the
        // number.
        Assert.Equal(("an apple", "3 apples"), (texts.Get("gift", new { count = 1 }), texts.Get("gift", new { count = 3 })));

        game.Get<LocalizationParserService>().Bootstrap();

        // a scene that loads later registers its texts again, which must not undo the remote overrides
        game.Host.Game.Container.AddTexts(("gift", "{count} apples"));
        Assert.Equal("3 pears", texts.Get("gift", new { count = 3 }));
        // A placeholder without a matching argument stays in the text as written.
        Assert.Equal(("Bye, {name}!", "Pie"), (texts.Get("bye", new { other = 1 }), texts.Get("cake")));
        Assert.Equal("Unable to parse high priority localization entities", Assert.Single(game.Complaints));
        // A key without a text is returned as it is.
        Assert.Equal("no/text", texts.Get("no/text"));
    }
}
