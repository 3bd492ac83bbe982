using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

/// <summary>Suggests the first unfinished lesson: among the care lessons if ofCare is true, otherwise among all others. Lessons of unavailable features are skipped.</summary>
public sealed class TutorialAvailabilityChecker(
    bool ofCare, IRemoteConfigService remoteConfig, ITutorialService tutorial, IExperienceService experience, Container container) : IGameActivityAvailabilityChecker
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
        ActivityType = ofCare && OpenDetour is { } detour ? ActivityOf(detour)
            : _stepsOrder.Where(step => !tutorial.IsStepCompleted(step)).Select(ActivityOf).FirstOrDefault(activity => IsCare(activity) == ofCare && IsOpen(activity));
        return ActivityType != GameActivityType.None;
    }

    private bool IsOpen(GameActivityType activity) => activity switch
    {
        GameActivityType.None => false,
        GameActivityType.Garden => GardenAvailabilityChecker.IsOpen(experience),
        GameActivityType.MiniGame => _miniGames.Check(),
        _ => true,
    };

    private static bool IsCare(GameActivityType activity) =>
        activity is GameActivityType.Mood or GameActivityType.Satiety or GameActivityType.Hygiene or GameActivityType.Energy;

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
