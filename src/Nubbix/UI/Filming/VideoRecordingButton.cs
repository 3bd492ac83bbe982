using Nubbix.Game.Activities;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Filming;

/// <summary>Home screen button that opens the recording screen.</summary>
public sealed class VideoRecordingButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly TargetGameActivityMonitor _activities = null!;

    public static RectNode Template() => HomeTile.Template("Film", "mood/film", Look.Level, Thing.Template("film-camera", 66), new VideoRecordingButton());

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += () =>
        {
            if (_screens.Current is not VideoRecordingScreen)
                _screens.Push<VideoRecordingScreen>();
        };
        _signals.Subscribe<TutorialStepCompleted>(_ => Refresh(), Lifetime);
        _signals.Subscribe<TargetGameActivityChanged>(_ => Refresh(), Lifetime);
        Refresh();
    }

    private void Refresh() => Node.IsActive = _tutorial.IsGameFlowTutorialCompleted() || _activities.TargetActivityType == GameActivityType.Camera;
}
