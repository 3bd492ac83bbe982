using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A damped mass-spring simulation: each vertex is pulled to its rest position and towards its neighbours' displacement.</summary>
public abstract class ElasticMeshUpdater(UpdatableMeshData data, float springForce, float dampingRate) : IMeshUpdater
{
    private const float FixedStaticity = 0.99999f;

    private double _pendingSeconds;

    protected UpdatableMeshData Data => data;

    /// <summary>Stiffness of the spring to the rest position, relative to the springs between vertices.</summary>
    protected virtual float Elasticity => 0.15f;

    /// <summary>Simulates in fixed steps, because the springs become unstable with longer ones.</summary>
    public void Step(float seconds)
    {
        for (_pendingSeconds += seconds; _pendingSeconds >= Clock.FixedStep; _pendingSeconds -= Clock.FixedStep)
            Step();
    }

    /// <summary>The extra velocity that a vertex gains in this step.</summary>
    protected abstract Vector3 PushOn(int vertex);

    private void Step()
    {
        var (connections, restPositions, vertices, elasticity) = (data.Connections, data.OriginalVertices, data.Vertices, Elasticity);
        for (var i = 0; i < vertices.Length; i++)
        {
            if (connections.Staticity[i] > FixedStaticity)
                continue;

            var away = vertices[i] - restPositions[i];
            var around = Vector3.Zero;
            foreach (var neighbour in connections.Of(i))
                around += vertices[neighbour] - restPositions[neighbour];
            var force = around / connections.Of(i).Length - away * (1 + elasticity);
            data.Velocities[i] = (data.Velocities[i] + force * (springForce * Clock.FixedStep)) * dampingRate + PushOn(i);
        }
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] += data.Velocities[i] * Clock.FixedStep;
    }
}
