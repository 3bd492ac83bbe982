using System.Numerics;

namespace Nubbix.Tests.Utils;

public class TimeScalableTests
{
    [Fact]
    public void Forces_ignore_the_time_scale_and_particles_follow_it()
    {
        var (piece, effect) = (new TimeScalableRigidbody(Form.Ball(0.5f)) { Mass = 2 }, new TimeScalableParticleSystem());
        ParticleSystem Drops() => new() { Burst = 5, PlaysOnStart = false, Life = 1 };
        var (near, far) = (Drops(), Drops());
        Scene scene = null!;
        using var host = new HeadlessHost(new Stage(it =>
        {
            scene = it;
            scene.Root.Add(new Node("Piece", piece, effect, near, new Node("Far", far)));
        }));
        host.Step();
        scene.TimeScale.Own = 0.01f;
        piece.AddForce(new Vector3(150, 0, 0));
        Assert.Equal(1.5f, piece.Velocity.X, 0.001f);
        piece.AddForceAtPosition(new Vector3(2, 0, 0), new Vector3(0, 0.5f, 0), ForceMode.Impulse);
        Assert.Equal(2.5f, piece.Velocity.X, 0.001f);
        Assert.True(piece.AngularVelocity.Z < -1);

        effect.Play();
        host.Run(2);
        effect.Play();
        Assert.Equal((5, 5), (near.Count, far.Count));
        scene.TimeScale.Own = 1;
        host.Run(1.1);
        Assert.Equal((0, 0), (near.Count, far.Count));
    }

    private sealed class Stage(Action<Scene> build) : SceneTemplate
    {
        public override void Build(Scene scene) => build(scene);
    }
}
