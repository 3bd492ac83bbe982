/*
 * Runs timers on the clock of a headless game, which ticks them once they are in the container's
 * Ticks. One test counts a fixed length in small frames, the other counts towards a date while the
 * host's time jumps. The alias makes Timer mean this class and not System.Threading.Timer.
 */
using Timer = Nubbix.Utils.Timer;

namespace Nubbix.Tests.Utils;

public class TimerTests
{
    private sealed class Empty : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    [InlineData(2000)]
    public void Three_seconds_last_three_seconds_at_any_frame_rate(int framesPerSecond)
    {
        using var host = new HeadlessHost(new Empty());
        var events = new List<string>();
        var timer = new Timer(host.Game.Clock, 3);
        timer.OnTimeIsUp.AddListener(() => events.Add("time is up"));
        timer.OnProgress.AddListener(left => events.Add(left == 0 ? "nothing left" : "running"));
        host.Game.Container.Ticks.Add(timer);
        timer.Start();

        host.Run(2.9, 1f / framesPerSecond);
        Assert.True(timer.IsRunning);
        // About 0.1 seconds remain, and TimeLeft rounds up to whole seconds, so it shows 1 until
        // the end.
        Assert.Equal(1, timer.TimeLeft);

        host.Run(0.2, 1f / framesPerSecond);
        Assert.False(timer.IsRunning);
        // Each ending event must come exactly once, with OnTimeIsUp before the progress report of
        // zero.
        Assert.Equal(["time is up", "nothing left"], events.Where(line => line != "running"));
    }

    [Fact]
    public void A_timer_with_an_end_date_counts_time_while_the_computer_sleeps()
    {
        using var host = new HeadlessHost(new Empty());
        var timer = new Timer(host.Game.Clock, host.UtcNow.AddMinutes(10));
        host.Game.Container.Ticks.Add(timer);
        timer.Start();

        host.Skip(TimeSpan.FromMinutes(9));
        host.Step();
        // Nine of the ten minutes were skipped without frames, so the time left must come from the
        // date and not from added frame times.
        Assert.Equal(60, timer.TimeLeft);
        host.Skip(TimeSpan.FromMinutes(5));
        host.Step();
        Assert.False(timer.IsRunning);
    }
}
