using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.UI.Customization;
using Nubbix.UI.Garden;

namespace Nubbix.UI.Vivarok;

/// <summary>The picture and click handler for an activity that the bubble beside the pet suggests. With IsFramed, the picture fills the bubble.</summary>
public sealed record BubbleContent(string Picture, Action HandleContentClick, bool IsFramed = false, Need? Need = null)
{
    /// <summary>Whether the content no longer fits although its activity is still suggested. Called every frame.</summary>
    public Func<bool> IsOutdated { get; init; } = () => false;
}

/// <summary>Chooses the bubble's content for each activity. For food and soap it prefers kinds that the player doesn't own.</summary>
public sealed class BubbleContentProvider(
    IFoodService foods, FoodConfigSet foodConfigs, IWashingService washing, SoapConfigSet soapConfigs, ILootBoxService lootBoxes,
    ICustomizationService customization, IMiniGamesService games, ITutorialService tutorial, SignalBus signals, Container container, Random random, Log log)
{
    private readonly NoRepeatRandom<FoodConfig> _food = new(random);
    private readonly NoRepeatRandom<SoapConfig> _soap = new(random);

    /// <summary>Returns the content for an activity, or null if there is nothing to suggest.</summary>
    public BubbleContent? GetContent(GameActivityType activity) => activity switch
    {
        GameActivityType.Satiety => CareFor(
            ContextType.Satiety, _food.GetRandom(Missing(foodConfigs.FoodConfigs, food => foods.FoodRecords.Any(record => record.Type == food.Type))).FoodSprite),
        GameActivityType.Hygiene => CareFor(
            ContextType.Hygiene, _soap.GetRandom(Missing(soapConfigs.SoapConfigs, soap => washing.SoapRecords.Any(record => record.Type == soap.Type))).SoapSprite),
        GameActivityType.Energy => CareFor(ContextType.Energy, "pictures/things/moon"),
        GameActivityType.Garden => new("pictures/things/sprout", () => Command.Launch<GoToGarden>(container)),
        GameActivityType.LootBox => new(Egg, () => Command.Launch<GoToEggRoom>(container)),
        GameActivityType.MiniGame when games.GetPriorGameConfig() is { } game => new(game.GameThumbnail, () => Play(game.Id), IsFramed: true),
        GameActivityType.Customization when customization.GetPriorItem() is { } item =>
            new(item.PreviewSpriteReference, () => Command.Create<NavigateToCustomizationItem>(container, item).Execute()) { IsOutdated = () => customization.IsItemWatched(item.Id) },
        _ => null,
    };

    /// <summary>Picture of the egg that the player will find: the tutorial egg, which isn't in the inventory, or else the first owned one.</summary>
    private string Egg => lootBoxes.GetLootBoxConfigByType(
        tutorial.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg) && lootBoxes.LootBoxRecords is [var first, ..] ? first.Type : LootBoxType.TutorialEgg)!.LootBoxSprite;

    private static IReadOnlyList<T> Missing<T>(IReadOnlyList<T> all, Func<T, bool> isOwned) => all.Where(thing => !isOwned(thing)).ToArray() is { Length: > 0 } missing ? missing : all;

    private BubbleContent CareFor(ContextType context, string picture) =>
        new(picture, () => GoTo(context), Need: Need.All.First(need => need.Context == context));

    private void GoTo(ContextType context)
    {
        log.Message($"{context} clicked");
        signals.Fire(new TopLevelContextChangeRequestSignal(context));
    }

    private void Play(MiniGameType game)
    {
        // starting a game from the bubble also completes the step of opening the games list
        tutorial.SetStepCompleted(TutorialStep.MiniGameScreenOpening);
        Command.Create<MiniGameLoadCommand>(container).WithParams(new(game, IgnoreEnergy: !tutorial.IsGameFlowTutorialCompleted())).Execute();
    }
}
