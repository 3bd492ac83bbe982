using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>There is something to wear that the player hasn't looked at.</summary>
public sealed class CustomizationAvailabilityChecker(ICustomizationService customization) : IGameActivityAvailabilityChecker
{
    public GameActivityType ActivityType => GameActivityType.Customization;
    public bool Check() => customization.ActualItemsSetConfig.Items.Any(item => !customization.IsItemWatched(item.Id));
}

/// <summary>An egg waits. The one of the first lesson is in no stock: it is laid when the player comes.</summary>
public sealed class LootBoxAvailabilityChecker(ILootBoxService lootBoxes, ITutorialService tutorial) : IGameActivityAvailabilityChecker
{
    public GameActivityType ActivityType => GameActivityType.LootBox;
    public bool Check() => lootBoxes.GetLootBoxesCount() > 0 || !tutorial.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
}

/// <summary>A completed task waits to be claimed. Only highlighters use this checker.</summary>
public sealed class GameTasksAvailabilityChecker(IGameTasksService tasks) : IGameActivityAvailabilityChecker
{
    public GameActivityType ActivityType => GameActivityType.None;
    public bool Check() => tasks.IsInitialized && tasks.Tasks.Any(task => task.IsCompleted && !tasks.IsTaskRewardClaimed(task));
}

/// <summary>The pet is fit for a game.</summary>
public sealed class MiniGamesAvailabilityChecker(IMiniGamesService games, IPropertiesService properties, IRemoteConfigService remoteConfig) : IGameActivityAvailabilityChecker
{
    private readonly long _threshold = remoteConfig.GetValue("miniGamesEnergyThreshold").LongValue;

    public GameActivityType ActivityType => GameActivityType.MiniGame;
    public bool Check() => games.ActiveGames.Count > 0 && properties.PropertiesSet.Get<EnergyProperty>()!.Progress * 100 > _threshold;
}
