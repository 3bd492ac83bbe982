/*
 * Checks that forces, particles and change reports obey the scaled time. The first test slows a
 * scene to a hundredth, pushes a body and watches bursts age, then restores the speed; its later
 * particle counts depend on the time already run. The second uses time scales without a game and
 * collects the reported values in a list.
 */
using System.Numerics;

namespace Nubbix.Tests.Utils;

public class TimeScalableTests
{
    [Fact]
    public void Forces_and_particles_follow_the_time_scale()
    {
        var (piece, effect) = (new TimeScalableRigidbody(Form.Ball(0.5f)) { Mass = 2 }, new TimeScalableParticleSystem());
        ParticleSystem Drops(bool playsOnStart) => new() { Burst = 5, PlaysOnStart = playsOnStart, Life = 1 };
        var (near, far) = (Drops(true), Drops(false));
        Scene scene = null!;
        using var host = new HeadlessHost(new Stage(it =>
        {
            scene = it;
            scene.Root.Add(new Node("Piece", piece, effect, near, new Node("Far", far)));
        }));
        host.Step();
        scene.TimeScale.Own = 0.01f;
        piece.AddForce(new Vector3(15000, 0, 0));
        // The force acts for one step of 0.02 seconds, scaled by 0.01: 15000 / 2 * 0.02 * 0.01 =
        // 1.5.
        Assert.Equal(1.5f, piece.Velocity.X, 0.001f);
        piece.Mass = 4;
        piece.AddForceAtPosition(new Vector3(400, 0, 0), new Vector3(0, 0.5f, 0), ForceMode.Impulse);
        // The impulse is scaled too: 400 / 4 * 0.01 adds 1 to the 1.5. Pushing along X half a unit
        // above the centre gives a torque along negative Z.
        Assert.Equal(2.5f, piece.Velocity.X, 0.001f);
        Assert.True(piece.AngularVelocity.Z < -1);

        Assert.Equal((5, 5), (near.Count, far.Count));
        host.Run(2);
        // Two seconds age the particles by only 0.02 of their one second of life.
        Assert.Equal((5, 5), (near.Count, far.Count));
        scene.TimeScale.Own = 1;
        host.Run(1.1);
        Assert.Equal((0, 0), (near.Count, far.Count));

        effect.Enabled = false;
        effect.Enabled = true;
        Assert.Equal((5, 5), (near.Count, far.Count));
    }

    [Fact]
    public void A_time_scale_is_reported_whenever_it_is_set_and_when_its_parent_changes()
    {
        var (parent, reported) = (new TimeScale { Own = 0.5f }, new List<float>());
        var manager = new TimeScaleManager(new TimeScale(parent));
        manager.OnTimeScaleChange.AddListener(reported.Add);

        manager.SetTimeScale(1);
        manager.Tick();
        parent.Own = 1;
        manager.Tick();
        manager.Pause();
        manager.Resume();
        // The reports hold the product with the parent, so setting 1 under a parent of 0.5 gives
        // 0.5. The first Tick adds no repeat, as nothing has changed since.
        Assert.Equal([0.5f, 1, 0, 1], reported);
    }

    private sealed class Stage(Action<Scene> build) : SceneTemplate
    {
        public override void Build(Scene scene) => build(scene);
    }
}
