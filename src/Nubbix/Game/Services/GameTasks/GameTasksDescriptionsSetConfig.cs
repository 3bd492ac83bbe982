/*
 * Describes a task by combining a sentence, chosen by its class, with its target count, points and
 * subject. GetFormattedDescriptionText looks up the sentence in Keys, while SubjectKey finds the
 * name of the food, soap, game, need or item through the interface that the task implements.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Services.GameTasks;

/// <summary>Builds the localized one-sentence description of a task.</summary>
public sealed class GameTasksDescriptionsSetConfig(FoodConfigSet foods, SoapConfigSet soaps, MiniGameConfigsSet games, ICustomizationService customization, Localization texts)
{
    /// <summary>
    /// Looked up by exact runtime class, so a subclass doesn't inherit its parent's entry. A task
    /// class without an entry makes the indexer throw KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<Type, string> Keys = new()
    {
        [typeof(EatFoodMultipleTimesTask)] = "task/eat",
        [typeof(FillPropertyToLevelTask)] = "task/fill",
        [typeof(MeltMultipleSubstancesTask)] = "task/melt",
        [typeof(PlayMiniGameMultipleTimesTask)] = "task/play",
        [typeof(ReachMiniGameTargetScoreTask)] = "task/score",
        [typeof(TalkToBuddyMultipleTimesTask)] = "task/talk",
        [typeof(UnlockNewCustomizationTask)] = "task/wear",
        [typeof(UseSoapMultipleTimesTask)] = "task/soap",
        [typeof(DefaultDailyGameTask)] = "task/daily",
        [typeof(DressUpTutorialItemTask)] = "task/dress",
        [typeof(PlayTutorialMiniGameTask)] = "task/try",
    };

    /// <summary>
    /// The subject is translated on its own before it goes into the sentence; without a key it is
    /// empty.
    /// </summary>
    public string GetFormattedDescriptionText(GameTask task) => texts.Get(Keys[task.GetType()], new
    {
        count = task.TargetCount,
        points = (task as PlayMiniGameMultipleTimesTask)?.MinScoresToAchieve ?? 0,
        subject = SubjectKey(task) is { } key ? texts.Get(key) : "",
    });

    /// <summary>
    /// The first matching case wins. A property's key comes from its enum name, so Satiety gives
    /// "task/satiety"; Cleaning and Washing are kept out of that case. An id that isn't found gives
    /// null.
    /// </summary>
    private string? SubjectKey(GameTask task) => task switch
    {
        IFoodTask { FoodType: var type } => foods.FoodConfigs.FirstOrDefault(food => food.Type == type)?.FoodNameLocalizationKey,
        ISoapTask { SoapType: var type } => soaps.SoapConfigs.FirstOrDefault(soap => soap.Type == type)?.SoapNameLocalizationKey,
        IMiniGameTask { MiniGameType: var type } => games.TryGetConfigById(type, out var game) ? game.GameNameLocalizationKey : null,
        IPropertyTask { Property: not (PropertyType.Cleaning or PropertyType.Washing) and var type } => $"task/{type}".ToLowerInvariant(),
        ICustomizationTask { ItemId: var id } => customization.ActualItemsSetConfig.TryGetItemById(id, out var item) ? item.FullNameLocalizationKey : null,
        _ => null,
    };
}
