using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>Suggests the activity of the first unfinished lesson in "tutorialStepsOrder".</summary>
public sealed class TutorialAvailabilityChecker(IRemoteConfigService remoteConfig, ITutorialService tutorial, Container container) : IGameActivityAvailabilityChecker
{
    private readonly List<TutorialStep> _stepsOrder = remoteConfig.GetValue("tutorialStepsOrder").ParseList<TutorialStep>();

    private readonly MiniGamesAvailabilityChecker _miniGames = container.Create<MiniGamesAvailabilityChecker>();

    private readonly TutorialStep? _detour = FirstLessons.Detour(remoteConfig);

    public GameActivityType ActivityType { get; private set; }

    /// <summary>The mini game or egg lesson that is due after the squishing lesson, if any. Care for needs other than mood stays locked until it is done.</summary>
    private TutorialStep? OpenDetour =>
        _detour is { } step && tutorial.IsStepCompleted(TutorialStep.Squishing) && !tutorial.IsStepCompleted(TutorialStep.MoodContext) ? step : null;

    public bool Check()
    {
        ActivityType = OpenDetour is { } detour ? ActivityOf(detour)
            : _stepsOrder.Where(step => !tutorial.IsStepCompleted(step)).Select(ActivityOf).FirstOrDefault(CanBeLearned);
        return ActivityType != GameActivityType.None;
    }

    /// <summary>False for the mini games while the pet is too tired to play: their lesson would hide the suggestion to let it sleep, and so never end.</summary>
    private bool CanBeLearned(GameActivityType activity) => activity != GameActivityType.None && (activity != GameActivityType.MiniGame || _miniGames.Check());

    private static GameActivityType ActivityOf(TutorialStep step) => step switch
    {
        TutorialStep.MoodContext or TutorialStep.Squishing => GameActivityType.Mood,
        TutorialStep.SatietyContext or TutorialStep.Feeding or TutorialStep.FridgeOpening or TutorialStep.SubstanceChoosing or TutorialStep.Melting => GameActivityType.Satiety,
        TutorialStep.HygieneContext or TutorialStep.Washing => GameActivityType.Hygiene,
        TutorialStep.EnergyContext or TutorialStep.Sleeping or TutorialStep.TimeSkip => GameActivityType.Energy,
        TutorialStep.GardenOpening or TutorialStep.GardenTutorial => GameActivityType.Garden,
        TutorialStep.CustomizationChestScreen or TutorialStep.CustomizationScreen => GameActivityType.Customization,
        TutorialStep.MiniGameOpening => GameActivityType.MiniGame,
        TutorialStep.EggRoomTutorialTypeEgg => GameActivityType.LootBox,
        TutorialStep.VideoRecordingScreenOpen => GameActivityType.Camera,
        _ => GameActivityType.None,
    };
}
