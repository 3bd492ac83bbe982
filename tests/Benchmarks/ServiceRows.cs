/*
 * Each scenario plays the home scene headlessly with different service addresses and yields four
 * rows: median frame time, 99th percentile, allocated bytes and waiting events. Run passes Play an
 * address and keeps the matching loopback server alive while the rows are enumerated. Play is
 * lazy, so its host and temporary folder live from the first requested row until the sequence
 * ends.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Nubbix.App;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Analytics;
using Nubbix.Services.Network;
using Nubbix.Tests.Services;

namespace Benchmarks;

/// <summary>Benchmarks frames at home with frequent analytics events: without a server, with one that hangs and with one that fails.</summary>
public static class ServiceRows
{
    private const int Frames = 5000, FramesPerEvent = 50;

    public static IEnumerable<Row> Run()
    {
        // JIT warm-up
        _ = Play("", ServiceAddresses.None).Count();
        foreach (var row in Play("no services", ServiceAddresses.None))
            yield return row;
        // The endless delay ends only through RequestAborted, so the request stays open without an
        // answer.
        using (var silent = new LoopbackServer(app => app.MapFallback((HttpContext call) => Task.Delay(-1, call.RequestAborted))))
        {
            foreach (var row in Play("a server that never answers", ServiceAddresses.On(silent.Address)))
                yield return row;
        }
        using var broken = new LoopbackServer(app => app.MapFallback(() => Results.StatusCode(500)));
        foreach (var row in Play("a server that fails", ServiceAddresses.On(broken.Address)))
            yield return row;
    }

    private static IEnumerable<Row> Play(string services, ServiceAddresses addresses)
    {
        var folder = Directory.CreateTempSubdirectory("nubbix-services-");
        using (var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, install: container =>
        {
            container.Instance(DataFolder.Open(folder.FullName, container.Resolve<Log>()));
            container.Value(addresses);
        }))
        {
            host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null, mostSeconds: 300);
            var analytics = host.Game.Container.Resolve<IAnalyticsService>();
            var trackEvent = () => analytics.TrackEvent("food", "eaten", new() { ["food"] = "cake" });
            // 2000 events are tracked before measuring, twice the limit of the last row, so that
            // row can't pass if the queue simply keeps them all.
            for (var i = 0; i < 2000; i++)
                host.Do(trackEvent);
            host.Run(60);

            var frame = 0;
            var play = () =>
            {
                // The counter carries on from the timing into the allocation run. 5000 frames
                // contain 100 events, at frames 0, 50, 100 and so on.
                if (frame++ % FramesPerEvent == 0)
                    host.Do(trackEvent);
                host.Step(Clock.FixedStep);
            };
            var times = Measure.Times(Frames, play);
            yield return new($"a frame at home with {services}", times[Frames / 2], 1, "ms");
            // Index 4950 of 5000 is the 99th percentile only if Times returns its values in
            // ascending order.
            yield return new("  99th percentile", times[Frames * 99 / 100], 4, "ms");
            yield return new("  allocated", Measure.Bytes(Frames, play), 2048, "bytes");
            yield return new("  queued events", host.Game.Container.Resolve<Jotbox>().Waiting, 1000, "");
        }
        folder.Delete(recursive: true);
    }
}
