using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>Checks the pet's energy before a mini game, and prompts the player if it is too low.</summary>
public sealed class EnergyCheck(
    IPropertiesService properties, IRemoteConfigService remoteConfig, IInAppMonetizationService offers, Waits waits, [Inject(NavigatorId.RootModals)] QueueNavigator modals)
{
    /// <summary>
    /// Calls play if the pet has enough energy. Otherwise it shows the play wall (a purchase offer) or a dialog, and calls play or goHome depending on the player's
    /// answer.
    /// </summary>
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
        question.OnClose.AddListener(isOfferDeclined =>
        {
            if (isOfferDeclined)
                goHome();
        });
    }

    /// <summary>
    /// Shows the offer for a pet that is too tired to play; the result is true if accepted. Null if that offer is disabled or nothing was shown (e.g. to a
    /// subscriber).
    /// </summary>
    private Task<bool>? TryShowPlayWall()
    {
        if (!remoteConfig.GetValue("playWallAtMiniGames").BoolValue)
            return null;
        var answer = offers.ShowOfferAt(new Placement(OfferPlacement.PlayWall));
        return answer.IsCompleted ? null : answer;
    }
}
