using System.Numerics;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>Clears the view for squishing.</summary>
public sealed class SquishingButton : Component
{
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _stackNavigator = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;

    public static RectNode Template()
    {
        var text = Caption.Template("mood/squish", new Label { Size = 23, Color = Color.White, Outline = Look.Mood.Shade(2) });
        (text.AnchoredPosition, text.SizeDelta) = (new Vector2(0, -31), new Vector2(100, 30));
        return new RectNode("Squish", new Button(), new ButtonSound(), new SquishingButton(), new Surface { Color = Look.Mood, Radius = 32 },
            new RectNode("Hand", Thing.Template("hand", 66)) { AnchoredPosition = new Vector2(0, 14) }, text) { SizeDelta = new Vector2(104) };
    }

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
