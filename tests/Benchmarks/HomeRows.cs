using Nubbix.App;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok;

namespace Benchmarks;

/// The home scene without a window.
public static class HomeRows
{
    private const int Frames = 1000;

    public static IEnumerable<Row> Run()
    {
        using var host = new HeadlessHost(new AppScene());
        host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null);
        host.Run(20);

        // as long as a fixed step, so that each frame has exactly one
        var frame = () => host.Step(Clock.FixedStep);
        var idle = Measure.Median(Frames, frame);
        yield return new("a frame at home, pet idle", idle, 1, "ms");
        yield return new("  allocated", Measure.Bytes(Frames, frame), 1024, "bytes");

        var body = host.Game.Scenes.Find(HomeScene.Name)!.Root.GetInChildren<UpdateableMesh>().First();
        host.Do(body.StartUpdateMesh);
        host.Run(1);
        yield return new($"a soft-body step of {body.VerticesCount} vertices with normals", Measure.Median(Frames, frame) - idle, body.VerticesCount / 8000.0, "ms");
    }
}
