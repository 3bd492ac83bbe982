using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames;

/// <summary>Ends the player's first round early. A game's subclass counts actions and calls ShowRewardScreen when there are enough.</summary>
public abstract class TutorialManagerBase(IMiniGameModalProcessor modals)
{
    protected void ShowRewardScreen() => modals.TryRaiseRewardScreen(interOnQuit: true, isContinue: false);
}

public static class MiniGamesTutorialInstaller
{
    /// <summary>
    /// Binds the tutorial manager T if the player hasn't finished a first round yet. T's constructor receives the number of actions that end the round, read from
    /// the remote config key <paramref name="countKey"/>.
    /// </summary>
    public static void Install<T>(Container container, string countKey) where T : TutorialManagerBase
    {
        var count = (int)container.Resolve<IRemoteConfigService>().GetValue(countKey).LongValue;
        if (count > 0 && !container.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening))
            container.Single<T>(count);
    }
}
