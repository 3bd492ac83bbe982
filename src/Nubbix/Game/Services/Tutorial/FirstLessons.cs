using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Tutorial;

public static class FirstLessons
{
    /// <summary>Returns the tutorial step outside the home that comes between squishing and the other care lessons. Null with the default config.</summary>
    public static TutorialStep? Detour(IRemoteConfigService remoteConfig) =>
        remoteConfig.GetValue("fullVivarokTutorial").BoolValue ? null
        : remoteConfig.GetValue("gamesTabTutorial").BoolValue ? TutorialStep.MiniGameOpening
        : TutorialStep.EggRoomTutorialTypeEgg;
}
