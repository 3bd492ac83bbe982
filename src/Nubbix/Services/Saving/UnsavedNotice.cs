using Nubbix.Game.Services.Bootstrap;
using Nubbix.UI.Saving;

namespace Nubbix.Services.Saving;

/// <summary>Tells the player when the game can't save, as soon as there is somebody to tell.</summary>
public sealed class UnsavedNotice([Inject(NavigatorId.RootModals)] QueueNavigator modals, DataFolder folder, SignalBus signals) : IInitializable, ITickable
{
    private bool _hasStarted;
    private bool _isTold;

    public void Initialize() => signals.Subscribe<GameBootstrappedSignal>(() => _hasStarted = true);

    public void Tick()
    {
        if (!_hasStarted || folder.IsWritable == !_isTold)
            return;
        _isTold = !folder.IsWritable;
        if (_isTold)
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
            ("unsaved/story", "Nubbix can't save. Is the disk full? You can play on, but it may not be remembered."));
        container.Single<UnsavedNotice>();
    }
}
