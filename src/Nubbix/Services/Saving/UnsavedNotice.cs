using Nubbix.Game.Services.Bootstrap;
using Nubbix.UI.Saving;

namespace Nubbix.Services.Saving;

/// <summary>Warns the player when the game can't save, once startup has finished, and again if an existing pet turns out to be the reason.</summary>
public sealed class UnsavedNotice([Inject(NavigatorId.RootModals)] QueueNavigator modals, DataFolder folder, Preferences preferences, SignalBus signals)
    : IInitializable, ITickable
{
    private bool _hasStarted;

    /// <summary>The source of the preferences at the last warning; null while the game can save.</summary>
    private FileSource? _warned;

    public void Initialize() => signals.Subscribe<GameBootstrappedSignal>(() => _hasStarted = true);

    public void Tick()
    {
        FileSource? source = folder.IsWritable ? null : preferences.Source;
        if (!_hasStarted || source == _warned)
            return;
        _warned = source;
        if (source is not null)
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
            ("unsaved/story", "Nubbix can't save. Is the disk full? You can play on, but it may not be remembered."),
            ("unopened/title", "Pet not loaded"),
            ("unopened/story", "Your pet's file can't be opened. It stays as it is, and nothing in this new game will be saved."));
        container.Single<UnsavedNotice>();
    }
}
