using System.Diagnostics;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Vivarok;
using Nubbix.Play.Robot;

namespace Nubbix.Play.Window;

[Collection(OneAtATime.Windows)]
public sealed class NoticeTests(NotificationDaemon desktop)
{
    [Fact]
    public async Task A_notification_is_sent_while_the_window_is_minimised()
    {
        using var host = new DesktopHost(new("Nubbix") { IsOffscreen = true, Size = (90, 160) }, new Nothing());
        host.Game.Notices.Plan(new("Cake?", "Salt & <pepper>", DateTimeOffset.UtcNow.AddSeconds(0.5)));
        Assert.Equal(("Cake?", "Salt &amp; &lt;pepper>"), await WaitForNotification(host));
    }

    [Fact]
    public async Task The_game_sends_a_planned_notification_after_a_long_absence()
    {
        var time = new ShiftedTime();
        using var host = new DesktopHost(new("Nubbix") { IsOffscreen = true, Size = (90, 160) }, new AppScene { StartsAfterLessons = true }, time: time);
        for (var frames = 0; host.Game.Scenes.Find(HomeScene.Name) is null && frames < 2000; frames++)
            host.Step(0.05f);
        host.Game.SetFocus(false);
        string[] planned = [.. host.Game.Notices.Planned.Select(notice => notice.Text)];
        time.Ahead = TimeSpan.FromDays(3);

        var (title, text) = await WaitForNotification(host);
        Assert.Equal("Nubbix", title);
        Assert.Contains(text, planned);
    }

    [Fact]
    public async Task The_game_learns_of_a_click_on_its_notification()
    {
        using var host = new DesktopHost(new("Nubbix") { IsOffscreen = true, Size = (90, 160) }, new Nothing());
        var clicked = 0;
        host.Game.Notices.Clicked += number => clicked = number;
        host.Game.Notices.Plan(new("Cake?", "Cake!", DateTimeOffset.UtcNow.AddSeconds(0.5)));
        MinimisedTests.Minimise();
        var clicking = Task.Run(() =>
        {
            desktop.Heard.TryTake(out _, TimeSpan.FromSeconds(10));
            var number = 0;
            for (var i = 0; i < 50 && clicked == 0; i++)
            {
                number = desktop.Click();
                Thread.Sleep(100);
            }
            host.Game.App.RequestQuit();
            return number;
        }, TestContext.Current.CancellationToken);
        host.Run();
        Assert.Equal(await clicking, clicked);
        Assert.NotEqual(0, clicked);
    }

    /// <summary>Minimises the game and returns the first desktop notification.</summary>
    private async Task<(string Title, string Text)> WaitForNotification(DesktopHost host)
    {
        MinimisedTests.Minimise();
        var heard = Task.Run(() =>
        {
            desktop.Heard.TryTake(out var notice, TimeSpan.FromSeconds(10));
            host.Game.App.RequestQuit();
            return notice;
        }, TestContext.Current.CancellationToken);
        host.Run();
        Assert.True(host.Game.App.IsMinimised);
        return await heard;
    }

    private sealed class ShiftedTime : ITimeSource
    {
        private readonly Stopwatch _watch = Stopwatch.StartNew();

        public TimeSpan Ahead { get; set; }
        public TimeSpan SinceStart => _watch.Elapsed + Ahead;
        public DateTimeOffset UtcNow => DateTimeOffset.UtcNow + Ahead;
    }

    private sealed class Nothing : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }
}
