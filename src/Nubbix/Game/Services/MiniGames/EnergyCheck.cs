using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>Asks the player before a tired pet has to play.</summary>
public sealed class EnergyCheck(
    IPropertiesService properties, IRemoteConfigService remoteConfig, IInAppMonetizationService offers, Waits waits, [Inject(NavigatorId.RootModals)] QueueNavigator modals)
{
    /// <summary>The play wall lies over everything: who closes it goes home, to a pet that may sleep.</summary>
    public void Pass(Action play, Action goHome)
    {
        if (properties.PropertiesSet.Get<EnergyProperty>()!.Progress * 100 > remoteConfig.GetValue("miniGamesEnergyThreshold").LongValue)
            play();
        else if (TryShowPlayWall() is { } isPassed)
            waits.Forget(async () => (await isPassed ? play : goHome)());
        else
            Ask(play, goHome);
    }

    private void Ask(Action play, Action goHome)
    {
        var question = modals.Enqueue<NotEnoughEnergyModal>();
        question.OnContinue.AddListener(play);
        question.OnGoHome.AddListener(goHome);
    }

    /// <summary>An answer at once means that there was nothing to show, as for somebody who has the parcel already.</summary>
    private Task<bool>? TryShowPlayWall()
    {
        if (!remoteConfig.GetValue("playWallAtMiniGames").BoolValue)
            return null;
        var answer = offers.ShowOfferAt(new Placement(OfferPlacement.PlayWall));
        return answer.IsCompleted ? null : answer;
    }
}
