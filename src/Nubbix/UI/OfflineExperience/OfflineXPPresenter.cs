using Nubbix.Game.Services.Experience;

namespace Nubbix.UI.OfflineExperience;

/// <summary>Offers the player what his time away was worth, if it was worth anything.</summary>
public sealed class OfflineXPPresenter(IOfflineExperienceService offlineExperience, [Inject(NavigatorId.RootModals)] QueueNavigator modals, SignalBus signals)
{
    public void Present()
    {
        if (offlineExperience.OfflineXP < 1)
            signals.Fire<OfflineXPClosedSignal>();
        else
            modals.Enqueue<OfflineXPScreen>();
    }
}

public static class OfflineXPInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<OfflineXPScreen>(NavigatorId.RootModals, OfflineXPScreen.Template);
        container.Lazy<OfflineXPPresenter>();
        container.AddTexts(("offline/title", "Welcome back!"), ("offline/amount", "+{xp} XP"), ("offline/take", "Take it!"));
    }
}
