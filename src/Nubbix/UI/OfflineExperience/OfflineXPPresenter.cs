using Nubbix.Game.Services.Experience;
using Nubbix.Services.Audio;

namespace Nubbix.UI.OfflineExperience;

/// <summary>Offers the experience gained offline, if there is any.</summary>
public sealed class OfflineXPPresenter(
    IOfflineExperienceService offlineExperience, IExperienceService experience, [Inject(NavigatorId.RootModals)] QueueNavigator modals, SignalBus signals)
{
    public void Present()
    {
        if (experience.IsGathering && offlineExperience.OfflineXP >= 1)
            modals.Enqueue<OfflineXPScreen>();
        else
            signals.Fire<OfflineXPClosedSignal>();
    }
}

public static class OfflineXPInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<OfflineXPScreen>(NavigatorId.RootModals, OfflineXPScreen.Template);
        container.Lazy<OfflineXPPresenter>();
        container.AddSound("welcome", "sounds/pet/phrase/greet-1");
        container.AddTexts(("offline/title", "Welcome back!"), ("offline/amount", "+{xp} experience"), ("offline/take", "Take it!"));
    }
}
