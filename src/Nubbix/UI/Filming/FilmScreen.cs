using Nubbix.Services.Analytics;

namespace Nubbix.UI.Filming;

/// <summary>A screen with a film that may be saved nowhere yet: whoever leaves it then is asked first.</summary>
public abstract class FilmScreen(string name) : FadingStackScreen, IHeaderSetupProvider
{
    [Inject] private readonly IAnalyticsService _analytics = null!;

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;
    public RectNode BackButton { get; } = RoundButton.Template("Back", "close", new BackButton()).On(654, 74);

    [Inject(NavigatorId.RootModals)] protected QueueNavigator Modals { get; private init; } = null!;

    protected bool IsUnsaved { get; set; }

    protected override void OnStart()
    {
        BackButton.Get<Button>()!.Clicked += () => Waits.Forget(HandleBackButtonPress);
        Track("open");
    }

    protected override void OnDestroy() => Track("close");

    /// <summary>What is under way must come to its end first.</summary>
    protected virtual Task Settle() => Task.CompletedTask;

    protected abstract void Leave();

    protected void Track(string action, Dictionary<string, object>? parameters = null) => _analytics.TrackEvent(name, action, parameters);

    /// <summary>The player may have gone elsewhere during each of the waits.</summary>
    private async Task HandleBackButtonPress()
    {
        await Waits.Await(Settle());
        if (Navigator.Current == this && (!IsUnsaved || await Modals.Enqueue<DiscardRecordingModal>().GetResult()) && Navigator.Current == this)
            Leave();
    }
}
