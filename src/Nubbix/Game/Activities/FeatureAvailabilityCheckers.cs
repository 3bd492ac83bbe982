using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>Lets the game suggest the wardrobe while it has an item that the player hasn't viewed.</summary>
public sealed class CustomizationAvailabilityChecker(ICustomizationService customization) : IGameActivityAvailabilityChecker
{
    public GameActivityType ActivityType => GameActivityType.Customization;
    public bool Check() => customization.ActualItemsSetConfig.Items.Any(item => !customization.IsItemWatched(item.Id));
}

/// <summary>Lets the game suggest the egg room while the player has an egg.</summary>
public sealed class LootBoxAvailabilityChecker(ILootBoxService lootBoxes) : IGameActivityAvailabilityChecker
{
    public GameActivityType ActivityType => GameActivityType.LootBox;
    public bool Check() => lootBoxes.GetLootBoxesCount() > 0;
}

/// <summary>Checks for a completed task whose reward is unclaimed. It only drives UI highlights (GameActivityHighlighter), and suggests no activity.</summary>
public sealed class GameTasksAvailabilityChecker(IGameTasksService tasks) : IGameActivityAvailabilityChecker
{
    public GameActivityType ActivityType => GameActivityType.None;
    public bool Check() => tasks.IsInitialized && tasks.Tasks.Any(task => task.IsCompleted && !tasks.IsTaskRewardClaimed(task));
}

/// <summary>Lets the game suggest the mini games when one is unlocked and the pet has enough energy.</summary>
public sealed class MiniGamesAvailabilityChecker(IMiniGamesService games, IPropertiesService properties, IRemoteConfigService remoteConfig) : IGameActivityAvailabilityChecker
{
    private readonly long _threshold = remoteConfig.GetValue("miniGamesEnergyThreshold").LongValue;

    public GameActivityType ActivityType => GameActivityType.MiniGame;
    public bool Check() => games.ActiveGames.Count > 0 && properties.PropertiesSet.Get<EnergyProperty>()!.Progress * 100 > _threshold;
}
