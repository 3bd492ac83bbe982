using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Tutorial;

public static class FirstLessons
{
    /// <summary>The step outside the home that comes between squishing and the pet's other needs. As shipped there is none.</summary>
    public static TutorialStep? Detour(IRemoteConfigService remoteConfig) =>
        remoteConfig.GetValue("fullVivarokTutorial").BoolValue ? null
        : remoteConfig.GetValue("gamesTabTutorial").BoolValue ? TutorialStep.MiniGameOpening
        : TutorialStep.EggRoomTutorialTypeEgg;
}
