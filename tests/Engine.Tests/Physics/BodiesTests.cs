/*
 * Checks the physics: stacking, repeatability, time scale, held bodies and layers. Each test plays
 * a scene, sets velocities or moves nodes, runs the host for some simulated time and compares node
 * positions with hand-computed ones. Boxes are given by their full size, so a unit box on the
 * floor has its centre at 0.5. Pile builds the shared pit for the tests with many bodies.
 */
using System.Numerics;

namespace Engine.Tests.Physics;

public class BodiesTests
{
    /// <summary>
    /// Creates a new body on each access, so no two scenes share one. Placed at y -0.5, its top is
    /// at 0.
    /// </summary>
    private static Body Floor => new(Form.Box(new(20, 1, 20))) { IsHeld = true };

    /// <summary>Drops randomly rotated bodies of all shapes into a pit with four walls.</summary>
    private static (HeadlessHost Host, List<Body> Things) Pile(int count, int seed)
    {
        // The seed fixes all places and angles, which the test for repeatability relies on. The
        // caller must dispose the returned host.
        var (random, things) = (new Random(seed), new List<Body>());
        Form[] forms = [Form.Capsule(0.6f, 1.6f), Form.Ball(0.7f), Form.Box(new(1.1f))];
        var host = TestScene.Play(scene =>
        {
            scene.Root.Add(new Node("Floor", Floor) { Position = new(0, -0.5f, 0) });
            foreach (var side in new[] { -1, 1 })
            {
                // Centred 6 from the middle and 1 thick, the walls leave a pit that reaches 5.5 to
                // each side.
                scene.Root.Add(new Node("Wall", new Body(Form.Box(new(1, 40, 14))) { IsHeld = true }) { Position = new(side * 6, 20, 0) });
                scene.Root.Add(new Node("Wall", new Body(Form.Box(new(14, 40, 1))) { IsHeld = true }) { Position = new(0, 20, side * 6) });
            }
            for (var i = 0; i < count; i++)
            {
                // Shapes alternate by index, and each body starts 0.6 above the one before.
                things.Add(new Body(forms[i % 3]) { AngularDrag = 2 });
                scene.Root.Add(new Node("Thing", things[i])
                {
                    Position = new(random.NextSingle() * 6 - 3, 2 + i * 0.6f, random.NextSingle() * 6 - 3),
                    Angles = new(random.NextSingle() * 360, random.NextSingle() * 360, 0),
                });
            }
        });
        return (host, things);
    }

    [Fact]
    public void A_pile_comes_to_rest_on_the_floor_and_then_allocates_almost_nothing()
    {
        var (host, things) = Pile(80, seed: 1);
        using var _ = host;
        host.Run(30);
        var places = things.Select(thing => thing.Node.Position).ToList();
        // The smallest body, a box of 1.1, rests with its centre at 0.55, so 0.45 allows for a
        // little sinking. Beyond 5.5 a centre would be inside a wall.
        Assert.All(places, place => Assert.True(place.Y > 0.45f && Math.Abs(place.X) < 5.5f && Math.Abs(place.Z) < 5.5f, $"{place}"));
        // A ball on the floor has its centre at 0.7, so 1.3 takes a body lying on others.
        Assert.True(places.Max(place => place.Y) > 1.3f, "the bodies should be stacked");

        using var empty = TestScene.Play(scene => { });
        // less than one 24-byte object per body and frame; the JIT makes the exact count vary
        Assert.InRange(Allocated(host) - Allocated(empty), double.MinValue, 80 * 24 - 1);
        // Compared without tolerance after further frames: resting bodies must not creep at all.
        Assert.All(things.Zip(places), pair => Assert.Equal(pair.Second, pair.First.Node.Position));
    }

    private static double Allocated(HeadlessHost host)
    {
        // One second of warm-up keeps first-time allocations out of the average.
        host.Run(1);
        return Allocations.Of(60, () => host.Step()).Average();
    }

    [Fact]
    public void The_same_throw_ends_in_the_same_place()
    {
        List<Vector3> Play()
        {
            var (host, things) = Pile(20, seed: 7);
            using var _ = host;
            host.Run(6);
            return [.. things.Select(thing => thing.Node.Position)];
        }
        // Exact equality on purpose, since the slightest difference in the order of the
        // calculations would grow with each collision.
        Assert.Equal(Play(), Play());
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(0.1f)]
    [InlineData(0.01f)]
    public void A_throw_flies_the_same_arc_in_slow_motion(float timeScale)
    {
        // the centre of mass is above the node's origin, as with items that stand on a shelf
        var ball = new Body(Form.Ball(0.5f, new(0, 1, 0)));
        Scene scene = null!;
        using var host = TestScene.Play(it => (scene = it).Root.Add(new Node("Ball", ball) { Scale = new(2) }));
        scene.TimeScale.Own = timeScale;
        // The speed that reaches height h under gravity g is the root of 2gh, here with h = 4, and
        // the climb takes speed / g. Moving 2 / rise sideways puts the peak at x = 2.
        var up = MathF.Sqrt(2 * -Bodies.Gravity.Y * 4);
        var rise = up / -Bodies.Gravity.Y;
        ball.Velocity = new(2 / rise, up, 0);

        var top = Vector3.Zero;
        // The loop counts real time, so it is divided by the time scale: at 0.1 the same arc needs
        // ten times as many frames. Half a climb extra makes sure that the peak is passed.
        for (var time = 0f; time < 1.5f * rise / timeScale; time += 1 / 60f)
        {
            host.Step();
            top = ball.Node.Position.Y > top.Y ? ball.Node.Position : top;
        }
        Assert.Equal(4, top.Y, 0.1f);
        Assert.Equal(2, top.X, 0.1f);
    }

    [Fact]
    public void A_body_moves_evenly_every_frame_and_stops_while_paused()
    {
        var ball = new Body(Form.Ball(0.5f)) { Drag = 0 };
        Scene scene = null!;
        using var host = TestScene.Play(it => (scene = it).Root.Add(new Node("Ball", ball)));
        ball.Velocity = new(6, 0, 0);
        host.Run(0.1);
        for (var i = 0; i < 60; i++)
        {
            var before = ball.Node.Position.X;
            host.Step();
            // 6 units per second over 60 frames is 0.1 per frame. An uneven frame would fail even
            // if the average were right.
            Assert.Equal(0.1f, ball.Node.Position.X - before, 0.01f);
        }

        // Pause and Resume are given the same object, so the resume matches this pause.
        scene.TimeScale.Pause(this);
        host.Step();
        host.Step();
        var rest = ball.Node.Position;
        host.Run(1);
        Assert.Equal(rest, ball.Node.Position);
        scene.TimeScale.Resume(this);
        host.Run(1);
        // The velocity survives the pause: one more second adds 6.
        Assert.Equal(rest.X + 6, ball.Node.Position.X, 0.2f);
    }

    [Fact]
    public void A_held_body_follows_its_node_and_the_bodies_above_it_fall()
    {
        var (below, above, gone) = (new Body(Form.Box(new(1))), new Body(Form.Box(new(1))), new Body(Form.Box(new(1))));
        using var host = TestScene.Play(scene =>
        {
            scene.Root.Add(new Node("Floor", Floor) { Position = new(0, -0.5f, 0) });
            // The three boxes of size 1 start as a touching stack with centres at 0.5, 1.5 and
            // 2.5.
            foreach (var (body, height) in new[] { (gone, 0.5f), (below, 1.5f), (above, 2.5f) })
                scene.Root.Add(new Node("Box", body) { Position = new(0, height, 0) });
        });
        host.Run(5);
        Assert.Equal(2.5f, above.Node.Position.Y, 0.05f);

        below.IsHeld = true;
        // Pulls the middle box out of the stack and holds it in the air, so the top one drops onto
        // the lowest, to 1.5.
        below.Node.Position = new(5, 4, 0);
        host.Run(3);
        Assert.Equal(new Vector3(5, 4, 0), below.Node.Position);
        Assert.Equal(1.5f, above.Node.Position.Y, 0.05f);

        // An inactive node no longer supports anything, so the upper box falls to the floor; the
        // released one falls beside it at x 5.
        gone.Node.IsActive = false;
        below.IsHeld = false;
        host.Run(3);
        Assert.Equal((0.5f, 0.5f), (MathF.Round(above.Node.Position.Y, 1), MathF.Round(below.Node.Position.Y, 1)));

        // re-enabled at a new position, without its old velocity
        gone.Node.Position = new(0, 8, 0);
        gone.Node.IsActive = true;
        host.Run(3);
        // It lands on the box that now lies on the floor at the same x, hence 1.5 and not 0.5.
        Assert.Equal(1.5f, gone.Node.Position.Y, 0.05f);
    }

    [Fact]
    public void A_fence_stops_only_the_bodies_of_its_layer()
    {
        var (egg, crumb) = (new Body(Form.Ball(0.5f)) { Layer = "Eggs" }, new Body(Form.Ball(0.5f)));
        using var host = TestScene.Play(scene =>
        {
            // Only the egg is on the layer that the fence holds. Different z values keep the two
            // balls from touching each other.
            scene.Root.Add(new Node("Fence", new Body(Form.Box(new(1, 20, 20))) { IsHeld = true, Holds = "Eggs" }) { Position = new(3, 0, 0) });
            scene.Root.Add(new Node("Egg", egg) { Position = new(0, 0, -3) });
            scene.Root.Add(new Node("Crumb", crumb) { Position = new(0, 0, 3) });
        });
        (egg.Velocity, crumb.Velocity) = (new(8, 5, 0), new(8, 5, 0));
        host.Run(1);
        // The fence's near face is at 3 - 0.5 = 2.5, so a ball of radius 0.5 stops at 2; the rest
        // is tolerance. The crumb flies on to about 8.
        Assert.InRange(egg.Node.Position.X, -3, 2.1f);
        Assert.InRange(crumb.Node.Position.X, 6, 9);
    }
}
