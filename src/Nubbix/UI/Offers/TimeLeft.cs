namespace Nubbix.UI.Offers;

/// <summary>Shows an offer's remaining time, deliberately without a warning colour near the end.</summary>
public static class TimeLeft
{
    public static RectNode Template(Timer? timer)
    {
        var text = Caption.Template("offer/time", new Label { Size = 27, Font = Font.Body, Color = Pieces.Soft }, new { time = "" }).Sized(330, 40).In(16, 0);
        text.Add(new TimerDisplayer { Timer = timer, TimerFormat = TimerDisplayerFormat.WithHours });
        return new RectNode("Time", Icon.Template("clock", Pieces.Soft, 34).In(-120, 0), text);
    }
}
