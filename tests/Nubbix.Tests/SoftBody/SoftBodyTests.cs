using System.Numerics;
using Nubbix.Game.Mechanics.Sliming;
using Nubbix.Game.Mechanics.SoftBody;

namespace Nubbix.Tests.SoftBody;

public class SoftBodyTests
{
    /// <summary>A cube sphere with about the same vertex density as the pet.</summary>
    private static Mesh Ball(int cells = 36, float radius = 3)
    {
        var places = new Dictionary<(int, int, int), int>();
        var positions = new List<Vector3>();
        var indices = new List<int>();
        for (var a = 0; a < cells; a++)
        {
            for (var b = 0; b < cells; b++)
            {
                foreach (var side in new[] { 0, cells })
                {
                    Quad((side, a, b), (side, a + 1, b), (side, a + 1, b + 1), (side, a, b + 1), side > 0);
                    Quad((b, side, a), (b, side, a + 1), (b + 1, side, a + 1), (b + 1, side, a), side > 0);
                    Quad((a, b, side), (a + 1, b, side), (a + 1, b + 1, side), (a, b + 1, side), side > 0);
                }
            }
        }
        return new Mesh { Positions = [.. positions], Normals = [.. positions.Select(Vector3.Normalize)], Indices = [.. indices] };

        int At((int X, int Y, int Z) place)
        {
            if (!places.TryGetValue(place, out var index))
            {
                places[place] = index = positions.Count;
                positions.Add(radius * Vector3.Normalize(new Vector3(place.X, place.Y, place.Z) - new Vector3(cells / 2f)));
            }
            return index;
        }

        void Quad((int, int, int) a, (int, int, int) b, (int, int, int) c, (int, int, int) d, bool isOutward)
        {
            var (p, q, r, t) = (At(a), At(b), At(c), At(d));
            indices.AddRange(isOutward ? [p, q, r, p, r, t] : [p, r, q, p, t, r]);
        }
    }

    private static readonly Mesh Body = Ball();
    private static readonly int Cheek = Array.FindIndex(Body.Positions, position => position.X > 2.9f);

    private static (HeadlessHost Host, UpdateableMesh Mesh, SquishableMeshUpdater Updater) Play()
    {
        var mesh = new UpdateableMesh(Body, MeshConnections.From(Body, position => position.Y < -2.9f ? 1 : 0.01f));
        var updater = new SquishableMeshUpdater(mesh.Data);
        mesh.AddMeshUpdater(updater);
        var host = new HeadlessHost(new TestScene(scene => scene.Root.Add(mesh)));
        return (host, mesh, updater);
    }

    private static float Furthest(UpdateableMesh mesh)
    {
        var furthest = 0f;
        for (var i = 0; i < mesh.VerticesCount; i++)
            furthest = Math.Max(furthest, Vector3.Distance(mesh.CurrentVertices[i], mesh.OriginalVertices[i]));
        return furthest;
    }

    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_pulled_cheek_takes_its_surroundings_along_overshoots_and_rests_within_two_seconds(int framesPerSecond)
    {
        var (host, mesh, updater) = Play();
        mesh.StartUpdateMesh();
        updater.Pin(Cheek, new Vector3(3, 0, 0));
        host.Run(1, 1f / framesPerSecond);

        Assert.InRange(mesh.CurrentVertices[Cheek].X - mesh.OriginalVertices[Cheek].X, 2.6f, 3.1f);
        var ring = mesh.GetVerticesGroup(Cheek, 4)[^1];
        Assert.InRange(Vector3.Distance(mesh.CurrentVertices[ring], mesh.OriginalVertices[ring]), 0.5f, 3);

        updater.Unpin(Cheek);
        mesh.StopUpdateMesh(3);
        var lowest = 0f;
        for (var frame = 0; frame < 2 * framesPerSecond; frame++)
        {
            host.Step(1f / framesPerSecond);
            lowest = Math.Min(lowest, mesh.CurrentVertices[Cheek].X - mesh.OriginalVertices[Cheek].X);
        }
        Assert.True(lowest < -0.1f, $"no visible overshoot: {lowest}");
        Assert.True(Furthest(mesh) < 0.02f, $"still {Furthest(mesh)} away after two seconds");
        host.Run(1.1);
        Assert.False(mesh.IsUpdating);
    }

    /// <summary>The held vertex reaches its target and stays still there, and distant vertices barely move.</summary>
    [Theory]
    [InlineData(0.27f, 0.7f)]
    [InlineData(0.8f, 1.5f)]
    [InlineData(2.3f, 9)]
    public void Held_skin_is_under_the_finger_and_a_short_pull_moves_little_around_it(float pull, float reach)
    {
        var (host, mesh, updater) = Play();
        mesh.StartUpdateMesh();
        updater.Pin(Cheek, new Vector3(pull, 0, 0));
        host.Run(0.6);
        var held = mesh.CurrentVertices.ToArray();
        Assert.Equal(pull, held[Cheek].X - mesh.OriginalVertices[Cheek].X, 0.03f);
        for (var i = 0; i < held.Length; i++)
        {
            if (Vector3.Distance(held[i], mesh.OriginalVertices[i]) > 0.15f * pull)
                Assert.InRange(Vector3.Distance(mesh.OriginalVertices[i], mesh.OriginalVertices[Cheek]), 0, reach);
        }

        host.Run(0.5);
        for (var i = 0; i < held.Length; i++)
            Assert.InRange(Vector3.Distance(held[i], mesh.CurrentVertices[i]), 0, 0.01f);
    }

    [Fact]
    public void Skin_released_during_a_fast_jerk_stays_near_the_body()
    {
        var (host, mesh, updater) = Play();
        mesh.StartUpdateMesh();
        updater.Pin(Cheek, Vector3.Zero);
        host.Step(1 / 144f);
        updater.Pin(Cheek, new Vector3(3, 0, 0));
        host.Step(1 / 144f);
        updater.Unpin(Cheek);
        for (var frame = 0; frame < 144; frame++)
        {
            host.Step(1 / 144f);
            Assert.InRange(Furthest(mesh), 0, 4);
        }
    }

    [Fact]
    public void Skin_grabbed_again_in_the_step_of_its_release_is_held_from_the_next_grab_on()
    {
        var (host, mesh, updater) = Play();
        mesh.StartUpdateMesh();
        updater.Pin(Cheek, Vector3.UnitX);
        host.Run(0.5);
        updater.Unpin(Cheek);
        updater.Pin(Cheek, Vector3.UnitX);
        host.Run(3);
        Assert.InRange(Furthest(mesh), 0, 0.02f);

        updater.Pin(Cheek, Vector3.UnitX);
        host.Run(0.5);
        Assert.Equal(1, mesh.CurrentVertices[Cheek].X - mesh.OriginalVertices[Cheek].X, 0.03f);
    }

    private const float LongestPull = 6;

    private static Vector3 Direction(Random random) =>
        Vector3.Normalize(new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f));

    [Fact]
    public void The_body_stays_bounded_under_many_extreme_pulls()
    {
        var (host, mesh, updater) = Play();
        var random = new Random(5);
        var held = new List<int>();
        mesh.StartUpdateMesh();
        for (var i = 0; i < 60; i++)
        {
            // hold up to ten vertices at once, each pulled further than the skin can stretch
            held.Add(random.Next(mesh.VerticesCount));
            updater.Pin(held[^1], Direction(random) * LongestPull);
            host.Run(0.15);
            if (held.Count == 10)
            {
                updater.Unpin(held[0]);
                held.RemoveAt(0);
            }
            Assert.True(Furthest(mesh) < 12, $"torn apart by {Furthest(mesh)} after {i} pulls");
        }

        held.ForEach(updater.Unpin);
        host.Run(3);
        Assert.InRange(Furthest(mesh), 0, 0.02f);
    }

    [Fact]
    public void A_touch_within_the_delay_keeps_the_simulation_running_and_losing_the_last_updater_resets_it()
    {
        var (host, mesh, updater) = Play();
        mesh.StartUpdateMesh();
        updater.Pin(Cheek, Vector3.UnitX);
        host.Run(0.5);
        mesh.StopUpdateMesh(0.2f);
        mesh.StartUpdateMesh();
        host.Run(0.5);
        Assert.True(mesh.IsUpdating);

        mesh.RemoveMeshUpdater(updater);
        Assert.Equal(0, Furthest(mesh));
        Assert.False(mesh.IsUpdating);
    }

    [Fact]
    public void Force_points_push_within_their_reach_and_the_body_comes_back()
    {
        var mesh = new UpdateableMesh(Body, MeshConnections.From(Body, position => position.Y < -2.9f ? 1 : 0));
        var updater = new SlimableMeshUpdater(mesh.Data, -Vector3.UnitX, force: 1, forceRadius: 2, forceApplyingElasticity: 0.005f, springForce: 3000, dampingRate: 0.9f, elasticity: 1);
        var slime = new SlimingController(updater);
        mesh.AddMeshUpdater(updater);
        var host = new HeadlessHost(new TestScene(scene => scene.Root.Add(mesh)));
        var moves = new List<Vector3>();
        slime.OnSliming.AddListener(sliming => moves.Add(sliming.ForcePointDelta));

        var ids = new List<int>();
        while (slime.TryAppForcePoint(new Vector3(4, 0, 0), out var id))
            ids.Add(id);
        Assert.Equal([0, 1, 2, 3, 4], ids);
        slime.UpdateForcePoint(2, new Vector3(4, 1, 0));
        Assert.Equal([Vector3.UnitY], moves);
        // ids outside the five slots are ignored
        foreach (var unknown in new[] { -1, 5 })
        {
            updater.UpdateForcePoint(unknown, Vector3.Zero);
            updater.RemoveForcePoint(unknown);
        }

        mesh.StartUpdateMesh();
        host.Run(0.3);
        Assert.True(mesh.CurrentVertices[Cheek].X < mesh.OriginalVertices[Cheek].X - 0.05f);

        ids.ForEach(slime.RemoveForcePoint);
        host.Run(3);
        Assert.InRange(Furthest(mesh), 0, 0.02f);
        Assert.True(slime.TryAppForcePoint(Vector3.Zero, out var again) && again == 0);
    }
}
