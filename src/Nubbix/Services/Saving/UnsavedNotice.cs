using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.AppState;

namespace Nubbix.Services.Saving;

/// <summary>Shows once that the game can't save: at the start, or when the player comes back after a save that failed.</summary>
public sealed class UnsavedNotice([Inject(NavigatorId.RootModals)] QueueNavigator modals, DataFolder folder, SignalBus signals) : IInitializable
{
    private bool _isTold;

    public void Initialize()
    {
        signals.Subscribe<GameBootstrappedSignal>(Tell);
        signals.Subscribe<AppStateChangeSignal>(Tell);
    }

    private void Tell()
    {
        if (_isTold || folder.IsWritable)
            return;
        _isTold = true;
        modals.Enqueue<UnsavedModal>();
    }
}

public static class UnsavedNoticeInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<UnsavedModal>(NavigatorId.RootModals, UnsavedModal.Template);
        container.AddTexts(
            ("unsaved/title", "Not saved"), ("unsaved/play", "Play on"),
            ("unsaved/story", "Nubbix can't write to its folder. You can play, but this visit won't be remembered."));
        container.Single<UnsavedNotice>();
    }
}
