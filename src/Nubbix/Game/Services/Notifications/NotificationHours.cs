/*
 * Adjusts notification times by alternating two steps until both rules hold: one moves each
 * message into its allowed hours, the other enforces the minimum gap. Both steps only move
 * messages later, and both return changed copies because the messages are records.
 */
namespace Nubbix.Game.Services.Notifications;

/// <summary>Moves notifications into their allowed hours and spaces them apart.</summary>
public sealed class NotificationHours(Calendar calendar)
{
    /// <summary>
    /// Bounds the loop, since each step can undo what the other has just achieved.
    /// </summary>
    private const int MaxPasses = 100;

    /// <summary>Returns the messages sorted by time, each within its allowed hours and at least the minimum interval after the message before it.</summary>
    public List<NotificationData> Arrange(IEnumerable<NotificationData> messages, TimeSpan interval)
    {
        List<NotificationData> arranged = [.. messages.OrderBy(message => message.Date)];
        for (var pass = 0; pass < MaxPasses; pass++)
        {
            // Sorts again because messages with different allowed hours can overtake each other
            // when they are moved, and ShiftApart compares neighbours only.
            arranged = [.. arranged.Select(FitInsideAvailablePeriods).OrderBy(message => message.Date)];
            // If nothing had to be shifted, the hours set just above still hold, so both rules are
            // met. After a shift, a message may lie outside its hours and needs another pass.
            if (!ShiftApart(arranged, interval))
                break;
        }
        return arranged;
    }

    /// <summary>
    /// Needs at least one active period. With periods 9 to 11 and 18 to 20, a message at 13 moves
    /// to 18 the same day, and one at 22 moves to 9 the next day.
    /// </summary>
    public NotificationData FitInsideAvailablePeriods(NotificationData message)
    {
        var hour = calendar.HourAt(message.Date);
        if (message.ActivePeriods.Any(period => period.Contains(hour)))
            return message;
        var (today, starts) = (calendar.DayAt(message.Date), message.ActivePeriods.Select(period => period.StartTime).Order().ToArray());
        var later = starts.Where(start => start > hour).ToArray();
        return message with { Date = later.Length > 0 ? calendar.StartOf(today, later[0]) : calendar.StartOf(today.AddDays(1), starts[0]) };
    }

    private static bool ShiftApart(List<NotificationData> messages, TimeSpan interval)
    {
        var hasMoved = false;
        for (var i = 1; i < messages.Count; i++)
        {
            // Uses the predecessor's time after its own shift, so delays add up: 9:00, 9:10 and
            // 9:20 with a one-hour interval become 9:00, 10:00 and 11:00.
            var earliest = messages[i - 1].Date + interval;
            if (messages[i].Date >= earliest)
                continue;
            messages[i] = messages[i] with { Date = earliest };
            hasMoved = true;
        }
        return hasMoved;
    }
}
