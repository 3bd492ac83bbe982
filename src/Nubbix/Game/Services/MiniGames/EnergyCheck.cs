using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>Checks the pet's energy before a mini game, and prompts the player if it is too low.</summary>
public sealed class EnergyCheck(IPropertiesService properties, IRemoteConfigService remoteConfig, [Inject(NavigatorId.RootModals)] QueueNavigator modals)
{
    /// <summary>Calls play if the pet has enough energy. Otherwise it shows a dialog, and calls play only if the player chooses to play anyway.</summary>
    public void Pass(Action play)
    {
        if (properties.PropertiesSet.Get<EnergyProperty>()!.Progress * 100 > remoteConfig.GetValue("miniGamesEnergyThreshold").LongValue)
            play();
        else
            modals.Enqueue<NotEnoughEnergyModal>().OnContinue.AddListener(play);
    }
}
