/*
 * Runs the real game against a local HTTP server that supplies its remote config, and follows a
 * click on a room button through the advert it triggers and on to a second room. The listener has
 * to be up before the game starts, because its address is passed as a start argument; Answer then
 * serves requests in the background. A Guide supplies the button positions, and waits on the
 * game's log keep the steps in order.
 */
using System.Net;
using System.Numerics;
using System.Text;

namespace Nubbix.Play.Robot;

/// <summary>Checks that the requested room opens after an interstitial advert.</summary>
public sealed class AdvertTests
{
    private static readonly Vector2 Cross = new(650, 1210);

    /// <summary>Remote config that allows the first advert after 6 seconds, by which time even a slow machine shows the pet, and the next after 60 seconds.</summary>
    private static readonly string Settings = """
        {"experiments": [], "remote_config": {"conditions": [], "parameters": [
            {"id": 1, "key": "interTimeoutInSecondsForInterCountFirstSession", "value": [6], "description": "", "conditions": []},
            {"id": 2, "key": "interTimeoutInSeconds", "value": 60, "description": "", "conditions": []},
            {"id": 3, "key": "firstSessionInterAfterContextsSwitch", "value": 0, "description": "", "conditions": []},
            {"id": 4, "key": "interEachContextSwitch", "value": 1, "description": "", "conditions": []},
            {"id": 5, "key": "recordAndSpeechPermissionRequests", "value": 0, "description": "", "conditions": []},
            {"id": 6, "key": "restrictedAdsPlacements", "value": ["vivarokScreenShown"], "description": "", "conditions": []}]}}
        """;

    [Fact]
    public void The_requested_room_opens_after_an_advert_is_closed()
    {
        using var server = Listen();
        // Not awaited, because the loop runs until the listener is disposed at the end of the
        // test. The exception that then ends the pending wait stays in the discarded task.
        _ = Answer(server);

        using var player = new Player();
        using var guide = new Guide(player.DataFolder);
        player.Start(arguments: ["--adverts", "--services", server.Prefixes.Single()]);
        var (feed, wash) = (guide.PlaceOf("Bottom panel/Satiety"), guide.PlaceOf("Bottom panel/Hygiene"));
        // The config holds back the first advert for 6 seconds, so an earlier click could open the
        // room without one.
        Thread.Sleep(6000);
        player.Click(feed);
        player.Game.WaitFor("Satiety: ");
        player.Keep("50 an advert is announced", after: 1.5);
        player.Game.WaitFor("Practice advert started");
        player.Keep("51 the friend's trick", after: 3);
        // One click may come too early to close the advert, so it is repeated, with up to a second
        // each time for the end to be logged.
        do
            player.Click(Cross);
        while (player.Game.Find("Practice advert ended", mostSeconds: 1) is null);
        player.Keep("52 the room", after: 1.5);
        player.Click(wash);
        player.Game.WaitFor("Hygiene: ");
        // The config's 60 seconds between adverts have not passed, so this second room must open
        // without one.
        Assert.Null(player.Game.Find("Practice advert started", mostSeconds: 5));
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());
    }

    /// <summary>Starts an HTTP listener on a free port.</summary>
    private static HttpListener Listen()
    {
        while (true)
        {
            // The upper bound is exclusive, so the port lies between 20000 and 59999.
            var server = new HttpListener { Prefixes = { $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}/" } };
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException)
            {
                // the port is in use: try another
            }
        }
    }

    private static async Task Answer(HttpListener server)
    {
        while (server.IsListening)
        {
            var call = await server.GetContextAsync();
            await call.Response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(call.Request.Url!.AbsolutePath == "/api/v1.0/config" ? Settings : "{}"));
            call.Response.Close();
        }
    }
}
