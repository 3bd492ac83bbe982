using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>Clears the view for squishing.</summary>
public sealed class SquishingButton : Component
{
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _stackNavigator = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;

    public static RectNode Template() =>
        HomeTile.Template("Squish", "mood/squish", Look.Mood, Thing.Template("hand", 66), new SquishingButton());

    /// <summary>A newcomer squishes without it.</summary>
    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += HandleButtonClick;
        Node.IsActive = _tutorialService.IsGameFlowTutorialCompleted();
    }

    private void HandleButtonClick()
    {
        // the screen may be leaving already
        if (_stackNavigator.Current is not MoodScreen)
            return;
        _analyticsService.TrackEvent("mood", "open_squishing_menu");
        _stackNavigator.ReplaceWith<SquishingScreen>();
    }
}
