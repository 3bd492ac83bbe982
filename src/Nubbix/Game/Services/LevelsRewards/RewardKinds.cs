using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>Factory for all reward types. To add one, add a class below and a line here.</summary>
public static class RewardKinds
{
    private static readonly Dictionary<RewardType, Func<LevelReward>> All = new Func<LevelReward>[]
    {
        () => new FoodLevelReward(),
        () => new SoapLevelReward(),
        () => new CustomizationLevelReward(),
        () => new ExperienceLevelReward(),
        () => new GardenActionReward(),
        () => new SubstanceLevelReward(),
        () => new MiniGameReward(),
        () => new LootBoxLevelReward(),
        () => new DuplicateCustomizationLevelReward(),
        () => new GardenToolLevelReward(),
        () => new PremiumCustomizationLevelReward(),
        () => new LookReward(),
        () => new TaskExperienceReward(),
    }.ToDictionary(create => create().Type);

    /// <summary>Creates an empty reward; null for an unsupported type.</summary>
    public static LevelReward? Create(RewardType type) => All.GetValueOrDefault(type)?.Invoke();
}

public sealed class FoodLevelReward : LevelReward
{
    public FoodType FoodType { get; set; }
    public override RewardType Type => RewardType.Food;
    protected internal override string? Value { get => FoodType.ToString(); protected set => FoodType = Named<FoodType>(value); }

    public override RewardView? View(Container game) =>
        game.Resolve<IFoodService>().GetFoodConfigByType(FoodType) is { } food ? new(food.FoodSprite, food.FoodNameLocalizationKey) : null;

    protected internal override void Apply(Container game) => game.Resolve<IFoodService>().AddFood(FoodType, 1);
}

public sealed class SoapLevelReward : LevelReward
{
    public SoapType SoapType { get; set; }
    public override RewardType Type => RewardType.Soap;
    protected internal override string? Value { get => SoapType.ToString(); protected set => SoapType = Named<SoapType>(value); }

    public override RewardView? View(Container game) =>
        game.Resolve<IWashingService>().GetSoapConfigByType(SoapType) is { } soap ? new(soap.SoapSprite, soap.SoapNameLocalizationKey) : null;

    protected internal override void Apply(Container game) => game.Resolve<IWashingService>().AddSoap(SoapType);
}

public class CustomizationLevelReward : LevelReward
{
    public string? ItemId { get; set; }
    public override RewardType Type => RewardType.Customization;
    protected internal override string? Value { get => ItemId; protected set => ItemId = value; }

    public BaseCustomizationItemConfig? Find(Container game) =>
        game.Resolve<ICustomizationService>().ActualItemsSetConfig.TryGetItemById(ItemId ?? "", out var item) ? item : null;

    public override RewardView? View(Container game) => Find(game) is { } item ? new(item.PreviewSpriteReference, item.FullNameLocalizationKey) : null;

    protected internal override void Apply(Container game)
    {
        if (Find(game) is not { } item)
            return;
        var customization = game.Resolve<ICustomizationService>();
        customization.MarkUnwatchedItem(item.Id);
        customization.ForceUnlock(item, isNewItem: true);
    }
}

/// <summary>A wardrobe item whose reward card asks the player to watch a video ad.</summary>
public sealed class PremiumCustomizationLevelReward : CustomizationLevelReward
{
    public override RewardType Type => RewardType.PremiumCustomization;
}

/// <summary>Announces a look that was unlocked in the background. The player already owns it, so applying does nothing.</summary>
public sealed class LookReward : LevelReward
{
    public string? LookId { get; set; }
    public override RewardType Type => RewardType.Look;
    protected internal override string? Value { get => LookId; protected set => LookId = value; }

    public override RewardView? View(Container game) =>
        game.Resolve<ICustomizationService>().ChestsSetConfig.Chests.FirstOrDefault(look => look.Id == LookId) is { } look ? new(look.PreviewSpriteReference, look.FullNameLocalizationKey) : null;

    protected internal override void Apply(Container game) { }
}

public class ExperienceLevelReward : LevelReward
{
    public int Experience { get; set; }
    public override RewardType Type => RewardType.Experience;
    protected internal override string? Value { get => Text(Experience); protected set => Experience = Number(value); }

    public override RewardView View(Container game) => new("pictures/things/level", "reward/experience", new { amount = Experience });
    protected internal override void Apply(Container game) => game.Resolve<IExperienceService>().AddExperience(Experience);
}

/// <summary>XP for tasks that were completed but not claimed before the daily reset. Its card explains where the XP comes from, as the player doesn't expect it.</summary>
public sealed class TaskExperienceReward : ExperienceLevelReward
{
    public override RewardType Type => RewardType.TaskExperience;

    public override RewardView View(Container game) => base.View(game) with { NameKey = "reward/task-experience" };
}

/// <summary>Garden energy. The total is capped at one day's amount.</summary>
public sealed class GardenActionReward : LevelReward
{
    public int Amount { get; set; }
    public override RewardType Type => RewardType.GardenAction;
    protected internal override string? Value { get => Text(Amount); protected set => Amount = Number(value); }

    public override RewardView View(Container game) => new("pictures/things/sun", "reward/garden-energy", new { amount = Amount });

    protected internal override void Apply(Container game) => game.Resolve<GardenEnergyService>().Add(Amount);
}

/// <summary>One substance, which can be melted into a food.</summary>
public sealed class SubstanceLevelReward : LevelReward
{
    public FoodType FoodType { get; set; }
    public override RewardType Type => RewardType.Substance;
    protected internal override string? Value { get => FoodType.ToString(); protected set => FoodType = Named<FoodType>(value); }

    public override RewardView? View(Container game) =>
        game.Resolve<IFoodService>().GetFoodConfigByType(FoodType) is { } food ? new(food.SubstanceSprite, food.FoodNameLocalizationKey) : null;

    protected internal override void Apply(Container game) => game.Resolve<IFoodService>().AddSubstance(FoodType, 1);
}

/// <summary>Unlocks a mini game.</summary>
public sealed class MiniGameReward : LevelReward
{
    public MiniGameType? MiniGameId { get; set; }
    public override RewardType Type => RewardType.MiniGame;

    // a save from a newer version may name an unknown game
    protected internal override string? Value
    {
        get => MiniGameId?.ToString();
        protected set => MiniGameId = Enum.TryParse<MiniGameType>(value, out var game) && Enum.IsDefined(game) ? game : MiniGameId;
    }

    public override RewardView? View(Container game) =>
        MiniGameId is { } id && game.Resolve<MiniGameConfigsSet>().TryGetConfigById(id, out var config) ? new(config.GameSquare, config.GameNameLocalizationKey) : null;

    protected internal override void Apply(Container game)
    {
        game.Resolve<Log>().Message($"Game {MiniGameId} unlocked");
        game.Resolve<SignalBus>().Fire(new MiniGameApplySignal(MiniGameId));
    }
}

public sealed class LootBoxLevelReward : LevelReward
{
    public LootBoxType LootBoxType { get; set; }
    public override RewardType Type => RewardType.LootBox;
    protected internal override string? Value { get => LootBoxType.ToString(); protected set => LootBoxType = Named<LootBoxType>(value); }

    public LootBoxConfig Find(Container game) => game.Resolve<LootBoxConfigSet>().LootBoxConfigs.First(box => box.Type == LootBoxType);

    public override RewardView View(Container game) => new(Find(game).LootBoxSprite, Find(game).LootBoxNameLocalizationKey);

    protected internal override void Apply(Container game) => game.Resolve<ILootBoxService>().AddLootBox(LootBoxType, 1);
}

/// <summary>Food or soap given instead of an item that the player already owns.</summary>
public sealed class DuplicateCustomizationLevelReward : LevelReward
{
    public DuplicateCustomizationConfig? Config { get; set; }
    public override RewardType Type => RewardType.DuplicateCustomization;

    protected internal override string? Value
    {
        get => Config?.ToJson();
        protected set => Config = ParameterVariant.Read<DuplicateCustomizationConfig>(value ?? throw new FormatException("There is no item"));
    }

    public IReadOnlyList<LevelReward> Substitutes => Config?.GetLevelRewards().Rewards ?? [];

    public override RewardView? View(Container game) =>
        SubstituteView(game) is null ? null : new CustomizationLevelReward { ItemId = Config?.ItemId }.View(game);

    /// <summary>The view of the last substitute: all are given, but the card has room for one.</summary>
    public RewardView? SubstituteView(Container game) => Substitutes.LastOrDefault()?.View(game);

    protected internal override void Apply(Container game)
    {
        foreach (var substitute in Substitutes)
            substitute.Apply(game);
    }
}

public sealed class GardenToolLevelReward : LevelReward
{
    public GardenToolType ToolType { get; set; }
    public override RewardType Type => RewardType.GardenTools;
    protected internal override string? Value { get => ToolType.ToString(); protected set => ToolType = Named<GardenToolType>(value); }

    public override RewardView View(Container game) => new(ToolType switch
    {
        GardenToolType.Fertilizer => "pictures/garden/fertilizer",
        GardenToolType.WateringCan => "pictures/garden/watering-can",
        GardenToolType.Shovel => "pictures/garden/shovel",
        _ => "pictures/garden/seeds",
    }, $"tool/{ToolType}".ToLowerInvariant());

    protected internal override void Apply(Container game) => game.Resolve<IGardenToolService>().AddTool(ToolType);
}
