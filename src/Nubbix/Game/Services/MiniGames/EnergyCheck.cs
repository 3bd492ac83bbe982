using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>Asks the player before a tired pet has to play.</summary>
public sealed class EnergyCheck(IPropertiesService properties, IRemoteConfigService remoteConfig, [Inject(NavigatorId.RootModals)] QueueNavigator modals)
{
    public void Pass(Action play, Action? rest = null)
    {
        if (properties.PropertiesSet.Get<EnergyProperty>()!.Progress * 100 > remoteConfig.GetValue("miniGamesEnergyThreshold").LongValue)
        {
            play();
            return;
        }
        var question = modals.Enqueue<NotEnoughEnergyModal>();
        question.OnContinue.AddListener(play);
        if (rest is not null)
            question.OnClose.AddListener(rest);
    }
}
