using System.Numerics;

namespace Engine.Tests.Physics;

public class ColliderTests
{
    private static Node Thing(string name, float depth, Form? form, string layer = "Eggs") =>
        new(name, new Collider(form) { Layer = layer }) { Position = new(0, 0, depth) };

    [Fact]
    public void A_raycast_returns_the_hits_of_its_layer_nearest_first()
    {
        Scene scene = null!;
        var quad = new Mesh { Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)], Normals = new Vector3[4], Indices = [0, 1, 2, 0, 2, 3] };
        var picture = Thing("picture", 6, null);
        picture.Add(new MeshRenderer { Mesh = quad });
        var (ball, capsule, box) = (Thing("ball", 9, Form.Ball(1)), Thing("capsule", 3, Form.Capsule(0.5f, 3)), Thing("box", 12, Form.Box(new(2))));
        capsule.Scale = new(2);
        using var host = TestScene.Play(it =>
        {
            scene = it;
            foreach (var thing in new[] { ball, picture, Thing("other", 1, Form.Ball(0.5f), "Buttons"), capsule, box, Thing("behind", -5, Form.Ball(1)) })
                scene.Root.Add(thing);
        });
        var ray = new Ray(new(0.1f, 0.2f, 0), Vector3.UnitZ);

        var hits = new Hit[8];
        var count = scene.World.HitAll(ray, "Eggs", hits);
        Assert.Equal(["capsule", "picture", "ball", "box"], hits[..count].Select(hit => hit.Collider.Node.Name));
        Assert.All(hits[..count].Zip([2.005f, 6, 8.025f, 11]), pair => Assert.Equal(pair.Second, pair.First.Distance, 0.01f));
        Assert.True(Vector3.Distance(hits[3].Normal, -Vector3.UnitZ) < 0.01f);
        Assert.Equal(["capsule", "picture"], hits[..scene.World.HitAll(ray, "Eggs", hits.AsSpan(0, 2))].Select(hit => hit.Collider.Node.Name));

        // inactive colliders are skipped, and moved ones are hit at their new position
        capsule.IsActive = false;
        ball.Position = new(0, 0, 4);
        Assert.Equal(ball, scene.World.Hit(ray, "Eggs")?.Collider.Node);
        Assert.Null(scene.World.Hit(ray with { Origin = new(5, 0, 0) }, "Eggs"));
    }

    /// <summary>A tap next to an object must not hit it, however close.</summary>
    [Fact]
    public void Rays_hit_a_collider_exactly_within_its_outline()
    {
        var (box, ball) = (new Collider(Form.Box(new(2, 4, 2))), new Collider(Form.Ball(1.5f)));
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("things", new Node("box", box) { Position = new(3, 0, 0) }, new Node("ball", ball) { Position = new(-3, 0, 0) })));
        var eye = new Vector3(0, 6, 25);
        for (var x = -6f; x <= 6; x += 0.13f)
        {
            for (var y = -4f; y <= 4; y += 0.13f)
            {
                var ray = new Ray(eye, Vector3.Normalize(new Vector3(x, y, 0) - eye));
                if (MathF.Abs(Overlap(ray)) > 0.01f)
                    Assert.Equal(Overlap(ray) > 0, box.Cast(ray) is not null);
                var gap = Vector3.Cross(ball.Node.Position - eye, ray.Direction).Length() - 1.5f;
                if (MathF.Abs(gap) > 0.01f)
                    Assert.Equal(gap < 0, ball.Cast(ray) is not null);
            }
        }

        // slab test: the length of the ray inside the box, negative if it misses
        static float Overlap(Ray ray)
        {
            var one = (new Vector3(2, -2, -1) - ray.Origin) / ray.Direction;
            var other = (new Vector3(4, 2, 1) - ray.Origin) / ray.Direction;
            var (enter, leave) = (Vector3.Min(one, other), Vector3.Max(one, other));
            return MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z)) - MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z));
        }
    }

    [Fact]
    public void A_trigger_reports_each_entry_once_and_nothing_while_disabled()
    {
        var (ball, entered) = (new Trigger(Form.Capsule(0.4f, 1.4f)), new List<string>());
        ball.Entered += other => entered.Add(other.Node.Name);
        var stair = new Node("stair", new Collider(Form.Box(new(2, 0.2f, 2)))) { Position = new(0, -2, 0), Angles = new(0, 45, 0) };
        using var host = TestScene.Play(scene =>
        {
            scene.Root.Add(new Node("ball", ball));
            scene.Root.Add(stair);
            scene.Root.Add(new Node("falling", new Body(Form.Ball(0.3f))) { Position = new(0, 5, 0) });
        });
        host.Step(0.1f);
        Assert.Empty(entered);

        stair.Position = new(0, -0.75f, 0);
        host.Run(0.5);
        Assert.Equal(["stair"], entered);
        host.Run(1);
        Assert.Equal(["stair", "falling"], entered);

        stair.Position = new(0, -2, 0);
        host.Step(0.1f);
        ball.Enabled = false;
        stair.Position = new(1.5f, 0, 0);
        host.Step(0.1f);
        stair.Position = new(2.5f, 0, 0);
        ball.Enabled = true;
        host.Step(0.1f);
        Assert.Equal(2, entered.Count);
        stair.Position = new(1.5f, 0, 0);
        host.Step(0.1f);
        Assert.Equal(3, entered.Count);
    }
}
