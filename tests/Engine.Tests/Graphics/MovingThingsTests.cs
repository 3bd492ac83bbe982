/*
 * Checks trails, particles and signs on nodes that move or stand still. Each test plays a small
 * scene, moves a node between steps, and then reads the generated mesh, the particle positions or
 * the allocations.
 */
using System.Numerics;

namespace Engine.Tests.Graphics;

public class MovingThingsTests
{
    [Fact]
    public void A_trail_follows_its_node_and_disappears_when_the_node_stops()
    {
        var blade = new Node("Blade", new Trail { Width = 0.5f, Memory = 0.2f }) { Position = new(9, 9, 0) };
        using var host = TestScene.Play(scene => scene.Root.Add(blade));
        // The node was given only a Trail; the renderer for its ribbon is there once the scene
        // plays.
        var ribbon = blade.Get<MeshRenderer>()!;
        host.Step();
        Assert.False(ribbon.Enabled);

        // Forgets the starting point at (9, 9), which would otherwise stretch the ribbon beyond
        // the range checked below.
        blade.Get<Trail>()!.Clear();
        for (var i = 0; i <= 6; i++)
        {
            blade.Position = new Vector3(i, 0, 0);
            host.Step();
        }
        // Mesh positions are relative to the moving node, so they are converted before being
        // compared with its path.
        var places = ribbon.Mesh!.Positions.Select(blade.ToWorld).ToArray();
        Assert.True(ribbon.Enabled);
        Assert.Equal((0, 6), (places.Min(p => p.X), places.Max(p => p.X)));
        // The ribbon reaches at most half its width of 0.5 to each side of the path.
        Assert.InRange(places.Max(p => p.Y), 0.15f, 0.25f);
        // Half a second outlasts the memory of 0.2, so no part of the trail remains.
        host.Run(0.5);
        Assert.False(ribbon.Enabled);
    }

    [Fact]
    public void Particles_on_a_canvas_stay_behind_unless_they_are_attached()
    {
        ParticleSystem Emitter(bool isAttached) => new() { Burst = 1, Speed = 0, Life = 9, IsAttached = isAttached };
        var (loose, attached) = (new RectNode("Loose", Emitter(false)), new RectNode("Attached", Emitter(true)));
        var carrier = new RectNode("Carrier", loose, attached) { Scale = new Vector3(2) };
        using var host = TestScene.Play(scene => scene.Root.Add(new RectNode("Canvas", new Engine.Canvas(), carrier)));
        host.Step();
        carrier.AnchoredPosition = new Vector2(100, 0);
        host.Step();
        // Particles are stored in the node's own units. Staying behind by 100 under a scale of 2
        // reads as -50.
        Assert.Equal(-50, loose.Get<ParticleSystem>()!.Particles[0].Position.X, 0.01f);
        Assert.Equal(0, attached.Get<ParticleSystem>()!.Particles[0].Position.X);

        // a burst after a teleport starts at the node's new position
        carrier.AnchoredPosition = new Vector2(300, 0);
        host.Do(loose.Get<ParticleSystem>()!.Play);
        host.Step();
        // The first particle is still alive and now lags by 300 / 2 = 150, while the new one
        // starts at the node.
        Assert.Equal([-150, 0], loose.Get<ParticleSystem>()!.Particles.ToArray().Select(particle => MathF.Round(particle.Position.X)));
    }

    [Fact]
    public void Idle_signs_and_trails_allocate_almost_nothing()
    {
        var sign = new Sign { Text = "Level 5", Outline = Color.Black };
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Sign", sign, new Node("Blade", new Trail()))));
        host.Run(1);
        Assert.InRange(Allocations.Of(60, () => host.Step()).Average(), 0, 256);
    }
}
