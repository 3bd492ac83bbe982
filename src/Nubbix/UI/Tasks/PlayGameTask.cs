/*
 * Sends the player from a task to the place where it can be done. Execute reports the press, then
 * picks a destination by the task's type and, for customization tasks, by whether the item is
 * owned or an egg is available. The cases are tried from the top, so their order is part of the
 * logic. Screens are pushed after GoToPet has been awaited, while care contexts and the egg room
 * are reached through commands of their own.
 */
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.UI.Customization;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Tasks;

/// <summary>Opens the screen where a task can be done.</summary>
public sealed class PlayGameTask(
    GameTask task, IGameTasksService tasks, ICustomizationService customization, ILootBoxService lootBoxes, RandomEggs randomEggs, ITutorialService tutorial,
    Container container, [Inject(NavigatorId.RootScreens)] StackNavigator screens, Places places, Scenes scenes) : Command
{
    /// <summary>Whether the player can get an egg. The tutorial egg counts, as it appears on entering the egg room.</summary>
    private bool IsThereAnEgg => lootBoxes.GetLootBoxesCount() > 0 || randomEggs.AreThereAny || !tutorial.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);

    public override async Task Execute()
    {
        tasks.TrackTaskEvent("play_pressed", task);
        switch (task)
        {
            case IMiniGameTask game:
                await GoToPet();
                // Puts the task into the new screen's scope, so that the games screen can tell
                // which task it was opened for.
                screens.Push<MiniGamesScreen>(scope => scope.Value(game));
                break;
            case ISoapTask:
                Care(ContextType.Hygiene);
                break;
            case TalkToBuddyMultipleTimesTask:
                Care(ContextType.Mood);
                break;
            case IPropertyTask { Property: var property }:
                // cleaning and washing have no care screen of their own, so they lead to the first one
                Care(Need.All.FirstOrDefault(need => need.Property == property)?.Context ?? ContextType.Mood);
                break;
            case IFoodTask or MeltMultipleSubstancesTask:
                Care(ContextType.Satiety);
                break;
            // Matches an item that is in the current config and already owned. An item that is not
            // owned falls through to the egg and chest cases below.
            case ICustomizationTask { ItemId: var id } when customization.ActualItemsSetConfig.TryGetItemById(id, out var item) && customization.IsItemOwned(item):
                await GoToPet();
                screens.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(item));
                break;
            // the item no longer exists, so no egg can hold it
            case ICustomizationTask { ItemId: var id } when !customization.ActualItemsSetConfig.TryGetItemById(id, out _):
                await GoToPet();
                break;
            // A customization task that gets here names an existing item that isn't owned yet, so
            // the player needs a way to win it: the egg room if there is an egg, else the chests
            // in the next case.
            case ICustomizationTask or UnlockNewCustomizationTask when IsThereAnEgg:
                Launch<GoToEggRoom>(container);
                break;
            case ICustomizationTask or UnlockNewCustomizationTask:
                await GoToPet();
                screens.Push<CustomizationChestsSliderScreen>();
                break;
            default:
                await GoToPet();
                break;
        }
    }

    /// <summary>
    /// Applies the main game state and waits for it if the home scene isn't found. Otherwise it
    /// just goes back, which spares setting that state up again.
    /// </summary>
    private async Task GoToPet()
    {
        if (scenes.Find(HomeScene.Name) is null)
            await Create<ApplyMainGameState>(container.Root).Execute();
        else
            places.GoBack();
    }

    private void Care(ContextType context) => Launch<GoToCare>(container, context);
}
