using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Shops;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Game;

public sealed class WardrobeTests
{
    private static readonly Wardrobe Stock = WardrobeStock.All;

    /// <summary>A fake shop whose video adverts end when the test completes them.</summary>
    private sealed class FakeShop : IShopsService
    {
        public TaskCompletionSource<bool> Video { get; private set; } = new();
        public int Shown { get; private set; }

        public Task<bool> TryPayThePrice(ShopPrice price, string placement)
        {
            Shown++;
            return (Video = new()).Task;
        }
    }

    private static BaseCustomizationItemConfig Item(string id) => Stock.Items.TryGetItemById(id, out var item) ? item : throw new ArgumentException($"There is no {id}");

    [Fact]
    public void A_new_pet_wears_the_default_profile_and_every_item_is_obtainable()
    {
        using var game = new PetGame();
        var wardrobe = game.Resolve<ICustomizationService>();

        Assert.Equal(Stock.Default, wardrobe.CurrentProfile);
        Assert.Equal("cat_hat", wardrobe.InitialCustomizationItemId);
        Assert.Equal((50, 5), (Stock.Items.Items.Count, Stock.Chests.Chests.Count));
        Assert.All(CustomizationProfile.Slots, slot => Assert.Contains(Stock.Items.GetConfigsByCustomizationType(slot), wardrobe.IsItemOwned));
        Assert.All(Stock.Items.Items, item => Assert.NotNull(wardrobe.ActualAccessSetConfig.Find(item.Id)));
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void Every_item_has_its_models_and_its_picture()
    {
        var wanted = Stock.Items.Items.Concat(Stock.Looks).SelectMany(item => item.GetType().GetProperties()
            .Where(property => property.Name.EndsWith("Reference", StringComparison.Ordinal))
            .Select(property => (string?)property.GetValue(item)).OfType<string>());
        Assert.Equal([], wanted.Where(file => !File.Exists(Path.Combine(ContentFolder.Find(), file + (file.StartsWith("models/", StringComparison.Ordinal) ? ".glb" : ".png")))));
    }

    [Fact]
    public void Worn_items_survive_a_restart_and_unowned_or_invalid_ones_are_dropped()
    {
        using var folder = new TemporaryFolder();
        using (var game = new PetGame(folder.Path))
        {
            var wardrobe = game.Resolve<ICustomizationService>();
            game.Host.Do(() =>
            {
                Assert.False(wardrobe.TrySelectItem(Item("owl_hat")));
                wardrobe.MarkUnwatchedItem("owl_hat");
                wardrobe.ForceUnlock(Item("owl_hat"), isNewItem: true);
                Assert.True(wardrobe.ShouldShowBadgeForType(CustomizationType.Hat));
                Assert.True(wardrobe.TrySelectItem(Item("owl_hat")));
                Assert.False(wardrobe.ShouldShowBadgeForType(CustomizationType.Hat));
                Assert.True(wardrobe.TrySelectItem(Item("snout_nose")));
                foreach (var id in new[] { "honey_eyes", "bow_chin" })
                {
                    Assert.True(wardrobe.TrySelectItem(Item(id)));
                    wardrobe.RemoveItem(Item(id));
                }

                // invalid entries, as another version of the game might have saved them
                var worn = game.Resolve<ISavingService>().GetPackage("CUSTOMIZATION_PROFILE", new Dictionary<string, string>()).Item;
                (worn["CHIN"], worn["TEETH"], worn["BROWS_PATTERN"]) = ("foam_chin", "snout_nose", "gone_brows");
            });
        }

        using var next = new PetGame(folder.Path);
        Assert.Equal(Stock.Default with { Hat = (HatConfig)Item("owl_hat"), Nose = (NoseConfig)Item("snout_nose") }, next.Resolve<ICustomizationService>().CurrentProfile);
    }

    [Fact]
    public void A_declined_video_takes_nothing_and_only_one_runs_at_a_time()
    {
        var shop = new FakeShop();
        using var game = new PetGame(change: container => container.Value<IShopsService>(shop), tuning: PetGame.WardrobesOwnWays);
        var (wardrobe, hat, unlocked) = (game.Resolve<ICustomizationService>(), Item("crown_hat"), new List<string>());
        game.Resolve<SignalBus>().Subscribe<NewCustomizationUnlockedEvent>(signal => unlocked.Add(signal.Item.Id));

        Assert.True(Unlock(isWatched: true, taps: 2));
        Assert.Equal(1, shop.Shown);
        Assert.False(Unlock(isWatched: false, taps: 1));
        Assert.True(wardrobe.IsItemOwned(hat));
        Assert.Equal(["crown_hat"], unlocked);

        bool Unlock(bool isWatched, int taps)
        {
            Task<bool>[] answers = [];
            game.Host.Do(() => answers = [.. Enumerable.Range(0, taps).Select(_ => wardrobe.TryUnlockItem(hat))]);
            game.Host.Do(() => shop.Video.SetResult(isWatched));
            game.Host.Step();
            Assert.All(answers.Skip(1), later => Assert.False(later.Result));
            return answers[0].Result;
        }
    }

    [Fact]
    public void Selecting_an_outfit_replaces_all_items_and_skips_unowned_ones()
    {
        using var game = new PetGame();
        var (wardrobe, look) = (game.Resolve<ICustomizationService>(), Stock.Looks[0]);
        game.Host.Do(() =>
        {
            foreach (var item in look.Items.Where(item => item is not HatConfig))
                wardrobe.ForceUnlock(item, isNewItem: false);
            wardrobe.TrySelectItem(Item("straw_hat"));
            wardrobe.SelectChest(look);
        });
        Assert.Equal(look.ChestProfile with { Hat = null }, wardrobe.CurrentProfile);
    }

    [Fact]
    public void Tuning_can_remove_an_outfit_and_make_an_item_free()
    {
        using var game = new PetGame(tuning:
        [
            ("chestsToIgnore", """["captain_chest", "unknown"]"""),
            ("customItemsAccessOverrides", """[{"id": "owl_hat", "accessType": "Free"}, {"id": "new_hat", "accessType": 1, "amount": 3}]"""),
            ("customizationTutorialRandomItem", "true"),
        ]);
        var wardrobe = game.Resolve<ICustomizationService>();
        Assert.Equal((43, 4, 51), (wardrobe.ActualItemsSetConfig.Items.Count, wardrobe.ChestsSetConfig.Chests.Count, wardrobe.ActualAccessSetConfig.Items.Count));
        Assert.False(wardrobe.ActualItemsSetConfig.TryGetItemById("paperboat_hat", out _));
        Assert.True(wardrobe.IsItemOwned("owl_hat"));
        Assert.True(wardrobe.ActualItemsSetConfig.TryGetItemById(wardrobe.InitialCustomizationItemId, out var first));
        Assert.True(wardrobe.IsItemBelongsToChest(first, out _));
    }

    [Fact]
    public void The_defaults_do_not_replace_unreadable_lists_from_the_server()
    {
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(
            ("customItemsAccessOverrides", "nonsense"), ("chestsToIgnore", """["captain_chest"]"""), ("customizationTutorialItemIds", "nonsense"))));
        var wardrobe = game.Resolve<ICustomizationService>();
        Assert.Equal(Stock.Looks, wardrobe.ChestsSetConfig.Chests);
        Assert.Equal(Stock.CreateAccessSet().Items, wardrobe.ActualAccessSetConfig.Items);
        Assert.Equal("", wardrobe.InitialCustomizationItemId);
    }
}
