/*
 * Builds and animates the board that both the daily reward screen and the tabbed rewards screen
 * show. The constructor reads the current day, the timer and the reward set from the service once,
 * so the cards don't follow later changes there. Template then builds the node tree from these,
 * and OnStart moves the finished nodes away from their places and animates them back, so it relies
 * on Template having set their positions and scales. Today gives the owning screen access to the
 * card whose rewards are taken.
 */
using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.DailyReward;

/// <summary>The board with the week's seven daily rewards. The pet peeks over it, and a clock and a calendar slide in.</summary>
public sealed class DailyRewardPanel : Component
{
    /// <summary>
    /// Card pops overlap: with seven cards, the last starts at 6 * 0.06 = 0.36 and ends at 0.66,
    /// while the clock and the calendar are still sliding.
    /// </summary>
    private const float SlideWay = 200, SlideTime = 1, PopTime = 0.3f, PopPause = 0.06f;

    private static readonly Vector2 Size = new(688, 786);

    private readonly DayRewardView[] _days;
    private readonly Timer _timer;
    private readonly int _today;
    private readonly RectNode _clock = new("Clock");
    private readonly RectNode _calendar = new("Calendar");

    [Inject] private readonly Tweens _tweens = null!;

    public DailyRewardPanel(IDailyRewardService dailyReward, Container container, Log log)
    {
        (_today, _timer) = (dailyReward.GetLastDayIndex(), dailyReward.DailyTimer);
        var set = dailyReward.DailyRewardConfig[dailyReward.GetConfigIndex()];
        // CompareTo tells each card where it stands: negative for a past day, zero for today,
        // positive for a day to come. With _today = 2, days 0 and 1 get a negative value and so a
        // check mark.
        _days = [.. Enumerable.Range(0, DailyRewardConfig.Days).Select(day => new DayRewardView(container, day, set.RewardsOf(day, log), day.CompareTo(_today)))];
    }

    /// <summary>
    /// Needs _today to be an index within the configured days, as there is no range check.
    /// </summary>
    public DayRewardView Today => _days[_today];

    public RectNode Template()
    {
        var board = new RectNode("Days", Look.Sheet(52, lip: 8)).Sized(Size.X, Size.Y).On(360, 722);
        // Peek.Over returns several nodes, and their order matters: the first goes behind the
        // cards and the rest in front of them.
        RectNode[] peek = [.. Peek.Over(Size, Looking(_today), scale: 0.7f)];
        // draw order: the pet, the other days' cards, the pet's paws, and today's card on top
        RectNode[] parts = [peek[0], .. _days.Where(day => day != Today).Select(day => day.Template()), .. peek[1..], Today.Template()];
        foreach (var part in parts)
            board.Add(part);

        FillClock();
        _calendar.Add(Picture("calendar", 212));
        _calendar.Add(new RectNode("Day", new Label { Text = (_today + 1).ToString(CultureInfo.InvariantCulture), Size = 84, Color = Look.Food })
            { Angles = new Vector3(0, 0, -7) }.Sized(120, 100).In(4, -15));
        return new RectNode("Panel", this, _clock.On(112, 186), _calendar.On(608, 186), board);
    }

    protected override void OnStart()
    {
        // The two come in from opposite sides: the clock starts 200 to the left of its place, the
        // calendar 200 to the right.
        SlideIn(_clock, -SlideWay);
        SlideIn(_calendar, SlideWay);
        foreach (var (index, day) in _days.Index())
        {
            // The scale to return to is read before it is zeroed, because it differs between
            // cards: today's is 1.1, set in DayRewardView.Template. A fixed target of 1 would lose
            // that highlight.
            var size = day.Node.Scale;
            day.Node.Scale = Vector3.Zero;
            _tweens.ScaleTo(day.Node, size, PopTime).Delay(index * PopPause).Ease(Ease.OutBack);
        }
    }

    private void FillClock()
    {
        // A hand's ink is shifted up by half its length, so the node's origin lies at the hand's
        // lower end and turning the node swings the hand around that end. The 48 long minute hand
        // has its ink centred at 24 and reaches from 0 to 48. Both hands and the pin share the
        // point (0, -6).
        var (hours, minutes) = (Hand(12, 34), Hand(9, 48));
        _clock.Add(Picture("clock", 218));
        _clock.Add(hours);
        _clock.Add(minutes);
        _clock.Add(new RectNode("Pin", new Image { Color = Look.Food, Radius = 10 }).Sized(20, 20).In(0, -6));
        _clock.Add(new RectNode("Time left", new Surface { Color = Look.Level, Radius = 26, LipHeight = 4 },
            new RectNode("Time",
                new Label { Size = 29, Color = Color.White },
                new TimerDisplayer { Timer = _timer, TimerFormat = TimerDisplayerFormat.WithHours }).Sized(160, 40).In(0, 2)).Sized(176, 52).In(0, -114));
        _clock.Add(new RunningHands(hours, minutes));

        static RectNode Hand(float width, float length) =>
            new RectNode("Hand", new RectNode("Ink", new Image { Color = Look.Ink, Radius = width / 2 }).Sized(width, length).In(0, length / 2)).In(0, -6);
    }

    private void SlideIn(RectNode node, float from)
    {
        // The node's current position is taken as the destination, so call this once the node is
        // in place. A second call during the slide would make the displaced position the final
        // one.
        var place = node.AnchoredPosition;
        node.AnchoredPosition += new Vector2(from, 0);
        _tweens.MoveTo(node, place, SlideTime).Ease(Ease.OutQuart);
    }

    private static RectNode Picture(string name, float size) => new RectNode("Picture", new Image { Picture = $"pictures/days/{name}", KeepsAspect = true }).Sized(size, size);

    private static AnimationClip<Dial> Looking(int day) => new("Looking at the gift", 2.4f, (pose, t) =>
    {
        var beat = Swell(t, 1.2f);
        // Turns the eyes to the column of today's card: day 3 gives -0.45 (left), day 4 gives 0
        // and day 5 gives 0.45 (right). The last day's card is centred in its own row, so it needs
        // the special case; the formula would look left for day 6.
        pose[Dial.LookX] = day == DailyRewardConfig.Days - 1 ? 0 : 0.45f * (day % 3 - 1);
        pose[Dial.LookY] = -0.8f;
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.45f + 0.1f * beat;
        pose[Dial.CheeksUp] = 0.7f;
        pose[Dial.Brows] = 0.9f;
        pose[Dial.Pupils] = 0.5f;
        pose[Dial.FeelersUp] = 0.5f + 0.2f * beat;
    }) { Loops = true };

    /// <summary>Spins the decorative clock's hands at high speed.</summary>
    private sealed class RunningHands(Node hours, Node minutes) : Component
    {
        private const float SecondsPerHour = 12;

        protected override void OnUpdate()
        {
            // One turn of the minute hand takes 12 seconds, and the hour hand moves 30 degrees in
            // that time. At 18 seconds turns is 1.5, so the minutes are at -180 and the hours at
            // -45. The remainders keep both angles within one circle.
            var turns = (float)(Clock.Time / SecondsPerHour);
            (minutes.Angles, hours.Angles) = (new Vector3(0, 0, -360 * (turns % 1)), new Vector3(0, 0, -30 * (turns % 12)));
        }
    }
}
