using System.Numerics;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.MiniGames;

namespace Nubbix.UI.Tabs;

/// <summary>Notification badge of a tab, hidden while the tab is open or locked. Polls twice a second, as many conditions depend on time alone.</summary>
public abstract class BaseTabBadge : DataBindingView
{
    private const float Interval = 0.5f;

    private Badge _badge = null!;
    private double _nextCheck;

    public TabBarTab Tab { get; set; } = null!;

    /// <summary>Whether the tab's feature needs the player. False while the tab is locked.</summary>
    public bool IsActive { get; private set; }

    /// <summary>An extra condition that hides an active badge.</summary>
    protected virtual bool IsHidden => false;

    public RectNode Template(Vector2 place)
    {
        var badge = Badge.Template(place);
        _badge = badge.Get<Badge>()!;
        return new RectNode("News", this, badge);
    }

    /// <summary>The number on the badge; 0 shows "!".</summary>
    protected virtual int Count => 0;

    protected abstract bool Check();

    protected override void OnWake() => BindData(() => (IsActive && !Tab.IsActive && !IsHidden, Count), Show);

    protected override void OnUpdate()
    {
        if (Clock.Time < _nextCheck)
            return;
        _nextCheck = Clock.Time + Interval;
        IsActive = !Tab.IsLocked && Check();
    }

    private void Show((bool IsShown, int Count) news)
    {
        if (news.Count > 0)
            _badge.Show(news.Count);
        _badge.Show(news.IsShown);
    }
}

/// <summary>The pet tab's badge, shown when the pet has an urgent need.</summary>
public sealed class VivarokTabBadge : BaseTabBadge
{
    [Inject] private readonly IPropertiesService _propertiesService = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;

    protected override bool IsHidden => !_tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
    protected override bool Check() => MiniGamesBanner.UrgentNeed(_propertiesService) is not null;
}

/// <summary>The games tab's badge, shown while no other tab's badge is active.</summary>
public sealed class GamesTabBadge : BaseTabBadge
{
    public IReadOnlyList<BaseTabBadge> OtherTabBadges { get; set; } = [];

    // hides without waiting for the next check, or both badges would show for a moment
    protected override bool IsHidden => OtherTabBadges.Any(badge => badge.IsActive);
    protected override bool Check() => true;
}

public sealed class EggsTabBadge : BaseTabBadge
{
    [Inject] private readonly ILootBoxService _lootBoxService = null!;

    protected override int Count => _lootBoxService.GetLootBoxesCount();
    protected override bool Check() => Count > 0;
}

/// <summary>The garden tab's badge, shown when a pot is empty, a sprout could grow faster, or a plant is ripe or withered.</summary>
public sealed class GardenTabBadge : BaseTabBadge
{
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly ISavingService _savingService = null!;
    [Inject] private readonly GardenEnergyService _energy = null!;

    private TimeSpan? _plantLiveTime;

    public bool ShouldShowBubble() => _energy.HasAny && NeedsTending();

    /// <summary>While the player has no garden energy, the badge stays as it was, shown or hidden.</summary>
    protected override bool Check() => _energy.HasAny ? NeedsTending() : IsActive;

    private bool NeedsTending()
    {
        var liveTime = _plantLiveTime ??= new GardenTuning(_remoteConfigService).LiveTime;
        var pots = _savingService.GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
        return pots.Count == 0 || pots.Where(pot => pot.Key != GardenCareTaker.HarvestTime)
            .Any(pot => (DefaultPlantMemento.Read(pot.Value, Clock.UtcNow) ?? PlantGrowth.Empty).CatchUp(Clock.UtcNow, liveTime).State
                is PlantState.EmptyState or PlantState.SproutState or PlantState.HarvestState or PlantState.DeadState);
    }
}

public sealed class CustomizationTabBadge : BaseTabBadge
{
    private static readonly CustomizationType[] Slots =
        [CustomizationType.Hat, CustomizationType.Eyes, CustomizationType.Teeth, CustomizationType.Chin, CustomizationType.Nose, CustomizationType.Brows];

    [Inject] private readonly ICustomizationService _customizationService = null!;

    protected override bool Check() => Slots.Any(_customizationService.ShouldShowBadgeForType);
}

/// <summary>Shown when task rewards can be claimed.</summary>
public sealed class TasksTabBadge : BaseTabBadge
{
    [Inject] private readonly IGameTasksService _gameTasksService = null!;

    protected override bool Check() => _gameTasksService is { IsInitialized: true } && _gameTasksService.CountRewards() > 0;
}
