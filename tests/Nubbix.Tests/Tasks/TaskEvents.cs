/*
 * Completes a task by raising the game events it counts, so that tests need not play through the
 * action itself. The event is chosen by the task's type or interface and raised again until the
 * task reports that it is complete.
 */
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Speech;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Tasks;

internal static class TaskEvents
{
    /// <summary>Raises the events that a task counts until it is completed.</summary>
    public static void Finish(PetGame game, GameTask task)
    {
        var signals = game.Resolve<SignalBus>();
        var item = game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items[0];
        // The loop has no limit of its own, so the task must be one that is currently listening
        // for these events.
        while (!task.IsCompleted)
        {
            switch (task)
            {
                // A Hygiene task is completed by filling the Washing property; other needs are
                // filled directly.
                case FillPropertyToLevelTask { Property: var need }:
                    var property = game.Properties.PropertiesSet.Get(need == PropertyType.Hygiene ? PropertyType.Washing : need)!;
                    property.UpdateLevelValue(1);
                    break;
                case IMiniGameTask { MiniGameType: var type }:
                    signals.Fire(new MiniGameCompletedEvent(type, 1000));
                    break;
                case ISoapTask { SoapType: var soap }:
                    signals.Fire(new SoapUsedEvent(soap));
                    break;
                case TalkToBuddyMultipleTimesTask:
                    signals.Fire(new RecNSpeechCompletedEvent(1));
                    break;
                case MeltMultipleSubstancesTask:
                    signals.Fire(new SubstanceMeltedEvent(FoodType.Cake));
                    break;
                // Types without a case above end up here, so a task that counts anything else
                // needs its own case.
                default:
                    signals.Fire(new NewCustomizationUnlockedEvent(item));
                    break;
            }
        }
    }
}
