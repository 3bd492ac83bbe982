using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// The rigid body simulation of one scene. Each step's duration is multiplied by the scene's time scale, so bodies follow the same paths in slow motion as at full
/// speed.
/// </summary>
public sealed class Bodies : IFixedTickable, IDisposable, IBroadPhaseFilter
{
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    private readonly Jitter2.World _world;
    private readonly Roster<Body> _bodies = new();
    private readonly TimeScale _timeScale;

    public Bodies(TimeScale timeScale)
    {
        _timeScale = timeScale;
        _world = new() { Gravity = Gravity.ToJitter(), BroadPhaseFilter = this };
    }

    public void FixedTick()
    {
        var seconds = Clock.FixedStep * _timeScale.Effective;
        foreach (var body in _bodies)
            body.BeforeStep(seconds);
        // single-threaded, to stay deterministic
        if (seconds > 0)
            _world.Step(seconds, multiThread: false);
        foreach (var body in _bodies)
            body.AfterStep();
    }

    public void Dispose() => _world.Dispose();

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy one, IDynamicTreeProxy other) =>
        BodyOf(one) is { IsSolid: true } body && BodyOf(other) is { IsSolid: true } next
        && (body.Holds is null || body.Holds == next.Layer) && (next.Holds is null || next.Holds == body.Layer);

    internal RigidBody Add(Body body)
    {
        _bodies.Add(body);
        var solid = _world.CreateRigidBody();
        solid.Tag = body;
        return solid;
    }

    internal void Remove(Body body, RigidBody solid)
    {
        _bodies.Remove(body);
        _world.Remove(solid);
    }

    private static Body? BodyOf(IDynamicTreeProxy proxy) => (proxy as RigidBodyShape)?.RigidBody.Tag as Body;
}
