/*
 * Polls the timer on every update, but formats and writes the text only when the remaining seconds
 * differ from those last shown. The text goes to the PTextLocalization on the node if there is
 * one, otherwise to the Label, which must then exist.
 */
using System.Globalization;

namespace Nubbix.UI;

/// <summary>Shows a timer's remaining time in the label on its node. A localized text receives it as the "{time}" token.</summary>
public sealed class TimerDisplayer : Component
{
    private string _format = TimerDisplayerFormat.Default;
    private int _shownSeconds = -1;

    [Inject] private readonly Log _log = null!;

    public Timer? Timer { get; set; }
    public string TimerFormat { init => _format = value; }

    public void SetTimer(Timer? timer) => Timer = timer;

    /// <summary>
    /// Resetting the shown seconds to -1 makes the next update redraw in the new format, even if
    /// the time has not changed.
    /// </summary>
    public void SetTimerFormat(string format) => (_format, _shownSeconds) = (format, -1);

    protected override void OnUpdate()
    {
        if (Timer is null || Timer.TimeLeft == _shownSeconds)
            return;
        _shownSeconds = Timer.TimeLeft;
        var time = Text(_shownSeconds);
        if (Node.Get<PTextLocalization>() is { } text)
            text.Tokens = new { time };
        else
            Node.Get<Label>()!.Text = time;
    }

    private string Text(int left)
    {
        // For 3725 seconds the parts are 1, 2 and 5. Default ignores the hours and shows 62:05,
        // WithHours shows 01:02:05, and MinutesAfterHours shows 01:02.
        var (hours, minutes, seconds) = (left / 3600, left % 3600 / 60, left % 60);
        switch (_format)
        {
            case TimerDisplayerFormat.Default or TimerDisplayerFormat.AdditionalZeroForMinutes:
                return string.Format(CultureInfo.InvariantCulture, _format, left / 60, seconds);
            case TimerDisplayerFormat.WithHours:
                return string.Format(CultureInfo.InvariantCulture, _format, hours, minutes, seconds);
            case TimerDisplayerFormat.MinutesAfterHours:
                return hours == 0 ? $"{minutes:00}:{seconds:00}" : $"{hours:00}:{minutes:00}";
            default:
                _log.Error("TimerDisplayerFormat not implemented!");
                return "";
        }
    }
}
