using System.Numerics;
using System.Runtime.InteropServices;
using Nubbix.App;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Assets;

namespace Benchmarks;

/// <summary>Benchmarks the home scene without rendering.</summary>
public static class HomeRows
{
    private const int Frames = 1000;

    public static IEnumerable<Row> Run()
    {
        using var host = new HeadlessHost(new AppScene { StartsAfterLessons = true });
        host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null);
        host.Run(20);

        // the frame time equals the fixed time step, so each frame runs exactly one fixed update
        var frame = () => host.Step(Clock.FixedStep);
        var idle = Measure.Median(Frames, frame);
        yield return new("a frame at home, pet idle", idle, 1, "ms");
        yield return new("  allocated", Measure.Bytes(Frames, frame), 1024, "bytes");

        var view = host.Game.Scenes.Find(HomeScene.Name)!.Root.GetInChildren<VivarokView>().First();
        foreach (var hands in new[] { 1, 2 })
        {
            var touch = SoftBodyStep(view, hands);
            // JIT warm-up
            Measure.Median(Frames, touch);
            yield return new($"a soft-body step of {view.UpdateableMesh.VerticesCount} vertices with normals, {hands} pinned", Measure.Median(Frames, touch), view.UpdateableMesh.VerticesCount / 8000.0, "ms");
            yield return new("  allocated", Measure.Bytes(Frames, touch), 0, "bytes");
        }

        var listen = Listening(host);
        Measure.Median(Frames, listen);
        yield return new("microphone analysis for one frame", Measure.Median(Frames, listen), 0.3, "ms");
        yield return new("  allocated", Measure.Bytes(Frames, listen), 0, "bytes");

        yield return new("putting on a complete, preloaded look", DressingTime(host, view), 16, "ms");
        yield return new("simulating three hours in frames of one second", Measure.Median(1, () => host.Run(3 * 3600, frame: 1)) / 1000, 20, "s");
    }

    private static Action Listening(HeadlessHost host)
    {
        var analyzer = host.Game.Scenes.Find(HomeScene.Name)!.Container.Resolve<AudioAnalyzer>();
        var sound = new short[Microphone.Rate / 60];
        new Random(1).NextBytes(MemoryMarshal.AsBytes(sound.AsSpan()));
        analyzer.SetProgressStatus(true);
        return () =>
        {
            host.Game.Microphone.Write(sound);
            analyzer.Tick();
        };
    }

    private static double DressingTime(HeadlessHost host, VivarokView pet)
    {
        var assets = host.Game.Container.Resolve<IAssetsService>();
        var look = WardrobeStock.All.Looks[0].ChestProfile;
        var things = new[] { look.Hat!.PrefabReference, look.Nose!.PrefabReference, look.Chin!.PrefabReference, look.Teeth!.TopJawReference, look.Brows!.LeftBrowReference, look.Brows.RightBrowReference }
            .Select(reference => assets.GetContainer<Model>(reference)).ToArray();
        host.RunUntil(() => things.All(thing => thing.IsCompleted));
        var anchor = pet.Find("HatAnchor");
        return Measure.Median(100, () =>
        {
            var worn = things.Select(thing => (Container: thing.Result, Node: thing.Result.CreateInstance(anchor))).ToArray();
            pet.SetSkin(look.Body!.BodyMaterial(), look.Body.BrowsMaterial());
            host.Step(Clock.FixedStep);
            foreach (var (container, node) in worn)
                container.ReleaseInstance(node);
        });
    }

    /// <summary>Returns an action that runs one soft-body step with pinned vertices, without the rest of the game.</summary>
    private static Action SoftBodyStep(VivarokView view, int hands)
    {
        var body = view.UpdateableMesh;
        var skin = new VivarokSkin(body.Mesh);
        var updater = new SquishableMeshUpdater(body.Data);
        for (var hand = 1; hand <= hands; hand++)
            updater.Pin(body.VerticesCount * hand / 3, Vector3.UnitX);
        return () =>
        {
            updater.Step(Clock.FixedStep);
            skin.Apply(view.Animator.Pose, body.Data.Vertices);
            _ = skin.Mesh.Normals;
        };
    }
}
