using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Garden;

namespace Nubbix.Game.Activities;

/// <summary>Points at the first lesson that the player hasn't had. What isn't open to him yet is left out for now.</summary>
public sealed class TutorialAvailabilityChecker(IRemoteConfigService remoteConfig, ITutorialService tutorial, IExperienceService experience) : IGameActivityAvailabilityChecker
{
    private readonly List<TutorialStep> _stepsOrder = remoteConfig.GetValue("tutorialStepsOrder").ParseList<TutorialStep>();

    public GameActivityType ActivityType { get; private set; }

    public bool Check()
    {
        ActivityType = _stepsOrder.Where(step => !tutorial.IsStepCompleted(step)).Select(ActivityOf).FirstOrDefault(IsOpen);
        return ActivityType != GameActivityType.None;
    }

    private bool IsOpen(GameActivityType activity) => activity switch
    {
        GameActivityType.None => false,
        GameActivityType.Garden => GardenSideButton.IsOpen(experience),
        _ => true,
    };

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
