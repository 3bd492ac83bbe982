using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Tutorial;

public static class FirstLessons
{
    /// <summary>Returns the mini game or egg lesson that the config inserts between squishing and the other care lessons. By default there is none (null).</summary>
    public static TutorialStep? Detour(IRemoteConfigService remoteConfig) =>
        remoteConfig.GetValue("fullVivarokTutorial").BoolValue ? null
        : remoteConfig.GetValue("gamesTabTutorial").BoolValue ? TutorialStep.MiniGameOpening
        : TutorialStep.EggRoomTutorialTypeEgg;
}
