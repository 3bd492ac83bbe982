using Engine.Desktop;
using Nubbix.Play.Robot;
using SDL;
using static SDL.SDL3;

namespace Nubbix.Play.Window;

[Collection(OneAtATime.Windows)]
public sealed class NoticeTests(NotificationDaemon desktop)
{
    [Fact]
    public async Task The_player_is_called_back_while_the_window_is_minimised()
    {
        using var host = new DesktopHost(new("Nubbix") { IsOffscreen = true, Size = (90, 160) }, new Nothing());
        host.Game.Notices.Plan(new("Cake?", "Salt & <pepper>", DateTimeOffset.UtcNow.AddSeconds(0.5)));
        Minimise();

        var heard = Task.Run(() =>
        {
            desktop.Heard.TryTake(out var notice, TimeSpan.FromSeconds(10));
            host.Game.App.RequestQuit();
            return notice;
        }, TestContext.Current.CancellationToken);
        host.Run();
        Assert.True(host.Game.App.IsPaused);
        Assert.Equal(("Cake?", "Salt &amp; &lt;pepper>"), await heard);
    }

    private static unsafe void Minimise()
    {
        var minimised = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED };
        SDL_PushEvent(&minimised);
    }

    private sealed class Nothing : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }
}
