using System.Numerics;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// Clears the view for squishing.
public sealed class SquishingButton : Component
{
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _stackNavigator = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;

    public static RectNode Template() => new("Squish", new Button(), new ButtonSound(), new SquishingButton(),
        new Surface { Color = Look.Mood, Radius = 36 }, Thing.Template("hand", 78)) { SizeDelta = new Vector2(100) };

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandleButtonClick;

    private void HandleButtonClick()
    {
        // the screen may be leaving already
        if (_stackNavigator.Current is not MoodScreen)
            return;
        _analyticsService.TrackEvent("mood", "open_squishing_menu");
        _stackNavigator.ReplaceWith<SquishingScreen>();
    }
}
