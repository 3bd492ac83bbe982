using Nubbix.Services.Analytics;

namespace Nubbix.UI.Filming;

/// <summary>
/// Base class of screens with a film that may be unsaved. If leaving would discard the film, it asks the player to confirm. Automatic popups wait until the
/// player has left, as someone who films with a camera or watches the film looks idle.
/// </summary>
public abstract class FilmScreen(string name) : FadingStackScreen, IHeaderSetupProvider
{
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly QuietMoment _quiet = null!;

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;
    public RectNode BackButton { get; } = RoundButton.Template("Back", "close", new BackButton()).On(654, 74);

    [Inject(NavigatorId.RootModals)] protected QueueNavigator Modals { get; private init; } = null!;

    protected bool IsUnsaved { get; set; }

    protected override void OnWake() => _quiet.Hold(this);

    protected override void OnStart()
    {
        BackButton.Get<Button>()!.Clicked += () => Waits.Forget(HandleBackButtonPress);
        Track("open");
    }

    protected override void OnDestroy()
    {
        _quiet.Release(this);
        Track("close");
    }

    /// <summary>Returns the pending work that must finish before the screen is left.</summary>
    protected virtual Task PendingWork() => Task.CompletedTask;

    protected abstract void Leave();

    protected void Track(string action, Dictionary<string, object>? parameters = null) => _analytics.TrackEvent(name, action, parameters);

    /// <summary>Leaves after confirmation. Rechecks after each await that this screen is still the current one.</summary>
    private async Task HandleBackButtonPress()
    {
        await Waits.Await(PendingWork());
        if (Navigator.Current == this && (!IsUnsaved || await Modals.Enqueue<DiscardRecordingModal>().GetResult()) && Navigator.Current == this)
            Leave();
    }
}
