using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>Opens the close-up squishing screen.</summary>
public sealed class SquishingButton : Component
{
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _stackNavigator = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;

    public static RectNode Template() =>
        HomeTile.Template("Squish", "mood/squish", Look.Mood, Thing.Template("hand", 66), new SquishingButton());

    /// <summary>The button is hidden during the main tutorial, where the pet is squished on the mood screen.</summary>
    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += HandleButtonClick;
        Node.IsActive = _tutorialService.IsGameFlowTutorialCompleted();
    }

    private void HandleButtonClick()
    {
        // the mood screen may already be closing
        if (_stackNavigator.Current is not MoodScreen)
            return;
        _analyticsService.TrackEvent("mood", "open_squishing_menu");
        _stackNavigator.ReplaceWith<SquishingScreen>();
    }
}
