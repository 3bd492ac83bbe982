using System.Net;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Backend;
using Nubbix.Services.Network;
using SDL;
using static SDL.SDL3;

namespace Nubbix.Play.Window;

/// <summary>Tests the game in a minimised window.</summary>
[Collection(OneAtATime.Windows)]
public sealed class MinimisedTests
{
    [Fact]
    public void A_sync_goes_on_in_a_minimised_window_and_checks_the_server_again_after_a_delay()
    {
        var server = new SlowServer();
        using var host = new DesktopHost(new("Nubbix") { IsOffscreen = true, Size = (90, 160) }, new AppScene { StartsAfterLessons = true }, container =>
        {
            container.Value<HttpMessageHandler>(server);
            container.Value(ServiceAddresses.None with { Backend = "https://pets.example" });
            container.Value<ISocialProvider>(new LocalAccount(Path.Combine(Directory.CreateTempSubdirectory("nubbix-").FullName, "account"), "", container.Resolve<Log>()));
        });
        for (var frames = 0; host.Game.Scenes.Find(HomeScene.Name) is null && frames < 2000; frames++)
            host.Step(0.05f);

        var auth = host.Game.Container.Resolve<AuthService>();
        server.OnBound = host.Game.App.RequestQuit;
        host.Game.Do(() => host.Game.Container.Resolve<Waits>().Forget(async () =>
        {
            await auth.Authenticate();
            await auth.SyncNow();
        }));
        host.Run();

        Assert.True(host.Game.App.IsMinimised);
        Assert.Equal(["/google/get", "/google/get", "/data", "/google/bind"], server.Paths.SkipWhile(path => path != "/google/get").Take(4));
    }

    /// <summary>Simulates the window's minimise button.</summary>
    internal static unsafe void Minimise()
    {
        var minimised = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED };
        SDL_PushEvent(&minimised);
    }

    /// <summary>A server without saves. The window is minimised while the first answer about the account's save is on its way, which takes six seconds.</summary>
    private sealed class SlowServer : HttpMessageHandler
    {
        public List<string> Paths { get; } = [];
        public Action OnBound { get; set; } = () => { };

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            var path = request.RequestUri!.AbsolutePath;
            lock (Paths)
                Paths.Add(path);
            if (path == "/google/get" && Paths.Count(asked => asked == path) == 1)
            {
                Minimise();
                await Task.Delay(TimeSpan.FromSeconds(6), end);
            }
            if (path == "/google/bind")
                OnBound();
            return path == "/google/get" ? new(HttpStatusCode.NoContent) : new(HttpStatusCode.OK) { Content = new StringContent(path == "/data" ? "{}" : "token") };
        }
    }
}
