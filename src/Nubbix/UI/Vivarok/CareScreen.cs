using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>Base class of the screens for one kind of care, shown over the pet. The header's close button returns to the mood screen.</summary>
public abstract class CareScreen : FadingStackScreen, IHeaderSetupProvider
{
    private HeaderSetup? _headerSetup;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly ContextControlSystem _contexts = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;

    public virtual HeaderSetup HeaderSetup => _headerSetup ??= CareHeader.Setup(_remoteConfig, _tutorial, Close, CloseSign);

    protected virtual CloseSign? CloseSign => null;

    protected virtual void Close()
    {
        if (Navigator.Current != this)
            return;
        // if the mood context is already current, a change request would be ignored, so replace the screen directly
        if (_contexts.CurrentContext?.ContextType == ContextType.Mood)
            Navigator.ReplaceWith<MoodScreen>();
        else
            _signals.Fire(new TopLevelContextChangeRequestSignal(ContextType.Mood));
    }
}
