using System.Numerics;

namespace Benchmarks;

/// <summary>Benchmarks physics with 60 bodies that fall into a pile, like a full egg room.</summary>
public static class BodyRows
{
    private const int Count = 60;

    public static IEnumerable<Row> Run()
    {
        var pile = new Pile();
        using var host = new HeadlessHost(pile);
        var bodies = pile.Scene.Container.Resolve<Bodies>();
        yield return new($"a step of {Count} falling and settling bodies", Measure.Median(1000, bodies.FixedTick), 0.3, "ms");
        host.Run(10);
        yield return new("  at rest", Measure.Median(1000, bodies.FixedTick), 0.1, "ms");

        var hits = new Hit[16];
        var ray = new Ray(new(0.5f, 0, -20), Vector3.UnitZ);
        yield return new($"a raycast against {Count} bodies", Measure.Median(1000, () => pile.Scene.World.HitAll(ray, "", hits)), 0.1, "ms");
    }

    private sealed class Pile : SceneTemplate
    {
        public Scene Scene { get; private set; } = null!;

        public override void Build(Scene scene)
        {
            Scene = scene;
            scene.Root.Add(new Node("Floor", new Body(Form.Box(new(40, 1, 40))) { IsHeld = true }));
            for (var i = 0; i < Count; i++)
                scene.Root.Add(new Node("Egg", new Body(Form.Capsule(0.7f, 1.8f)) { AngularDrag = 2 }) { Position = new(i % 3 - 1, 3 + i * 0.7f, i % 4 - 1.5f), Angles = new(i * 40, 0, i * 70) });
        }
    }
}
