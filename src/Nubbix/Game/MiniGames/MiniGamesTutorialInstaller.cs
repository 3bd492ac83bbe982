using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames;

/// <summary>Ends the very first play after a taste of it: the game's own manager counts, and calls ShowRewardScreen when it is enough.</summary>
public abstract class TutorialManagerBase
{
    private readonly MiniGameModalProcessor _modals;

    protected TutorialManagerBase(MiniGameModalProcessor modals) => (_modals = modals).HasLesson = true;

    protected void ShowRewardScreen() => _modals.TryRaiseRewardScreen(interOnQuit: true, isContinue: false);
}

public static class MiniGamesTutorialInstaller
{
    /// <summary>Until the player has been through a first play. The manager gets the number under the key as the int that its constructor asks for.</summary>
    public static void Install<T>(Container container, string countKey) where T : TutorialManagerBase
    {
        var count = (int)container.Resolve<IRemoteConfigService>().GetValue(countKey).LongValue;
        if (count > 0 && !container.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening))
            container.Single<T>(count);
    }
}
