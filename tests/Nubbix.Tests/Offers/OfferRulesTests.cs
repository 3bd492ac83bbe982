using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.AppSession;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Offers;

/// <summary>
/// Tests which offers are shown at a placement (an occasion such as opening an egg), and how accepting or refusing them changes two scores kept for the player:
/// weight, which unlocks higher price tiers, and exhaustion, which measures how tired of offers the player is.
/// </summary>
public sealed class OfferRulesTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// "script" lists the expected offers in order, each with its answer: accepted (+), refused (-) or nothing to show (0). S is the subscription, M the mega pack,
    /// L the look of the day, C a single look.
    /// </summary>
    [Theory]
    // a new player refuses the most expensive offer and accepts the next
    [InlineData(OfferPlacement.CloseEggScreen, 41, 0, "S- M+", 43, 0)]
    // at most three offers in a row; each refusal lowers weight and raises exhaustion
    [InlineData(OfferPlacement.CloseEggScreen, 41, 0, "S- M- L-", 38, 45)]
    // an offer with nothing to show doesn't count towards the limit of three
    [InlineData(OfferPlacement.CloseEggScreen, 41, 0, "S0 M- L- C-", 38, 45)]
    [InlineData(OfferPlacement.CloseEggScreen, 41, 99, "S0 M-", 40, 100)]
    // at full exhaustion no offer is shown, even on request
    [InlineData(OfferPlacement.CloseEggScreen, 41, 100, "", 41, 100)]
    [InlineData(OfferPlacement.GiftButton, 41, 100, "", 41, 100)]
    // a low weight allows only the cheap tiers, and weight 0 none
    [InlineData(OfferPlacement.CloseEggScreen, 20, 0, "L- C-", 18, 30)]
    [InlineData(OfferPlacement.CloseEggScreen, 5, 0, "C+", 6, 0)]
    [InlineData(OfferPlacement.CloseEggScreen, 0, 0, "", 0, 0)]
    // offers that the player asks for include all price tiers, and refusing them changes neither weight nor exhaustion
    [InlineData(OfferPlacement.GiftButton, 5, 40, "M- L-", 5, 40)]
    [InlineData(OfferPlacement.GiftButton, 0, 40, "M- L+", 2, 20)]
    // weight and exhaustion are clamped
    [InlineData(OfferPlacement.StartSession, 60, 0, "S+", 60, 0)]
    // a placement without an offer group shows nothing
    [InlineData(OfferPlacement.FoodManual, 41, 0, "", 41, 0)]
    [InlineData(OfferPlacement.GardenToolOver, 41, 0, "", 41, 0)]
    // tuning can change the order of the offers and which answer ends the sequence; it gives these strategies by enum name or by number
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "C- S- M-", 38, 45, "cascadeStrategy", "\"FirstToEnd\"")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "C- L- M-", 38, 45, "cascadeStrategy", "3")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "C- L- M-", 38, 45, "cascadeStrategy", "\"ToHigherTier\"")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "S- M- L-", 38, 45, "cascadeStrategy", "\"alternation\"")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "S-", 40, 15, "cascadeInterruptionStrategy", "\"OnReject\"")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "S+ M+ L-", 47, 15, "cascadeInterruptionStrategy", "\"\"")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "C-", 40, 15, "placementParamsOverrides", """[{"OfferPlacement": "OpenEgg", "CascadeStrategy": 1, "CascadeInterruptionStrategy": 2}]""")]
    // placements blocked by tuning show nothing; GardenToolOver and GardenEnergyOver share the enum value 10
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "", 41, 0, "restrictPlacements", "[2]")]
    [InlineData(OfferPlacement.GardenEnergyOver, 41, 0, "", 41, 0, "restrictPlacements", "[10]")]
    [InlineData(OfferPlacement.StartSession, 41, 0, "", 41, 0, "firstSessionRestrictedPlacements", "[\"StartSession\"]")]
    // invalid tuning shows no offers and changes nothing
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "", 41, 0, "weightGroups", "\"nonsense\"")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "", 41, 0, "exhaustionGroups", "[]")]
    [InlineData(OfferPlacement.OpenEgg, 41, 0, "", 41, 0, "offerTypeTier", """[{"Type": 3, "Tier": "C"}, {"Type": 3, "Tier": "S"}]""")]
    public void Offers_follow_the_players_answers(OfferPlacement moment, int weight, int exhaustion, string script, int weightAfter, int exhaustionAfter, string key = "", string value = "")
    {
        using var player = new OfferedPlayer(_folder.Path, weight, exhaustion, key: key, value: value);
        var isTaken = player.Meet(moment, script);
        Assert.Equal((weightAfter, exhaustionAfter, script.EndsWith('+')), (player.Weight, player.Exhaustion, isTaken));
    }

    [Theory]
    [InlineData(41, 100, 36, 56, 25)]
    [InlineData(41, 100, 1, 41, 98)]
    [InlineData(55, 20, 240, 60, 0)]
    // the clock was set back
    [InlineData(41, 30, -48, 21, 100)]
    public void Weight_and_exhaustion_recover_with_time_away(int weight, int exhaustion, double hours, int weightAfter, int exhaustionAfter)
    {
        var start = new DateTimeOffset(2027, 3, 5, 12, 0, 0, TimeSpan.Zero);
        using (var earlier = new OfferedPlayer(_folder.Path, weight, exhaustion, start))
            earlier.LoseFocus();
        using var player = new OfferedPlayer(_folder.Path, 0, 0, start.AddHours(hours));
        Assert.Equal((weightAfter, exhaustionAfter), (player.Weight, player.Exhaustion));
    }

    [Fact]
    public void The_offer_cooldown_does_not_apply_to_requested_offers()
    {
        using var player = new OfferedPlayer(_folder.Path, 41, 0);
        player.Meet(OfferPlacement.StartSession, "S0 M0 L0");
        player.Run(30);
        player.Meet(OfferPlacement.OpenEgg, "");
        player.Meet(OfferPlacement.GiftButton, "M0 L-");
        player.Run(61);
        // the offer that the player asked for didn't restart the cooldown
        player.Meet(OfferPlacement.OpenEgg, "S+");
    }

    [Fact]
    public async Task Only_one_placement_runs_at_a_time_and_a_failure_does_not_block_later_ones()
    {
        using var player = new OfferedPlayer(_folder.Path, 41, 0);
        var second = Task.FromResult(true);
        player.WhileOpen = () => second = player.Ask(OfferPlacement.GiftButton);
        Assert.True(player.Meet(OfferPlacement.StartSession, "S+"));
        Assert.False(await second);
        player.WhileOpen = () => throw new InvalidOperationException("This screen is broken");
        Assert.False(player.Meet(OfferPlacement.StartSession, "S+"));
        player.WhileOpen = null;
        Assert.True(player.Meet(OfferPlacement.StartSession, "S+"));
    }

    /// <summary>Answers offers from a script. Uses the remote config defaults without the overrides in GameTuning.json.</summary>
    private sealed class OfferedPlayer : IOfferPresenterFactory, IDisposable
    {
        private readonly ServicesGame _game;
        private readonly List<string> _asked = [];
        private string[] _script = [];

        public OfferedPlayer(string folder, int weight, int exhaustion, DateTimeOffset? start = null, string key = "", string value = "")
        {
            _game = new ServicesGame(folder, start: start, install: container =>
            {
                AppSessionServiceInstaller.Install(container);
                container.Value<IOfferPresenterFactory>(this);
                InAppMonetizationServiceInstaller.Install(container);
                var defaults = container.Resolve<RemoteConfigDefaults>().GetDefaults();
                using var common = typeof(RemoteConfigDefaults).Assembly.GetManifestResourceStream("RemoteConfigDefaults.json")!;
                foreach (var (name, number) in JsonNode.Parse(common, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!.AsObject())
                    defaults[name] = number?.DeepClone();
                if (key != "")
                    defaults[key] = JsonNode.Parse(value);
            });
            _game.Load();
            _game.Host.Do(() =>
            {
                _game.Get<IAppSessionService>().Bootstrap();
                _game.Saving.GetPackage("IAP/Weight", weight);
                _game.Saving.GetPackage("IAP/Exhaustion", exhaustion);
                _game.Get<IInAppMonetizationService>().Bootstrap();
            });
        }

        public Action? WhileOpen { get; set; }

        public int Weight => _game.Saving.GetPackage("IAP/Weight", 0).Item;
        public int Exhaustion => _game.Saving.GetPackage("IAP/Exhaustion", 0).Item;

        public void Run(double seconds) => _game.Host.Run(seconds);
        public void LoseFocus() => _game.LoseFocus();

        public Task<bool> Ask(OfferPlacement moment) => _game.Get<IInAppMonetizationService>().ShowOfferAt(new Placement(moment));

        public bool Meet(OfferPlacement moment, string script)
        {
            _script = script.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            _asked.Clear();
            var answer = Ask(moment);
            Assert.Equal(_script, _asked);
            Assert.True(answer.IsCompleted);
            return answer.Result;
        }

        public IAwaitableScreen? GetScreenFor(OfferType type, Placement placement)
        {
            var answer = _script.ElementAtOrDefault(_asked.Count)?[1] ?? '0';
            _asked.Add($"{$"{type}"[0]}{answer}");
            if (answer == '0')
                return null;
            WhileOpen?.Invoke();
            return new Answer(answer == '+');
        }

        public void Dispose() => _game.Dispose();

        private sealed record Answer(bool IsTaken) : IAwaitableScreen
        {
            public TaskAwaiter<bool> GetAwaiter() => Task.FromResult(IsTaken).GetAwaiter();
        }
    }
}
