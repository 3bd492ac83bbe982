using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A damped mass-spring simulation: each vertex is pulled to its rest position and towards its neighbours' displacement.</summary>
public abstract class ElasticMeshUpdater(UpdatableMeshData data, float springForce, float dampingRate, float elasticity) : IMeshUpdater
{
    private const float FixedStaticity = 0.99999f;

    private double _pendingSeconds;

    protected UpdatableMeshData Data => data;

    /// <summary>Stiffness of the spring to the rest position, relative to the springs between vertices.</summary>
    protected virtual float Elasticity => elasticity;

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
        var (connections, restPositions, vertices, anchoring) = (data.Connections, data.OriginalVertices, data.Vertices, Elasticity);
        for (var i = 0; i < vertices.Length; i++)
        {
            if (connections.Staticity[i] > FixedStaticity)
            {
                // a squish may have moved it before this updater was added
                vertices[i] = restPositions[i];
                continue;
            }

            var force = (restPositions[i] - vertices[i]) * anchoring;
            foreach (var neighbour in connections.Of(i))
                force += Pull(vertices[neighbour] - vertices[i], restPositions[neighbour] - restPositions[i]);
            force /= connections.Of(i).Length + 1;
            data.Velocities[i] = (data.Velocities[i] + force * (springForce * Clock.FixedStep)) * dampingRate + PushOn(i);
        }
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] += data.Velocities[i] * Clock.FixedStep;
    }

    /// <summary>The force of the spring to a neighbour: it restores both the offset at rest and its length.</summary>
    private static Vector3 Pull(Vector3 offset, Vector3 atRest)
    {
        var length = offset.Length();
        return offset - atRest + (length > 1e-5f ? offset * (1 - atRest.Length() / length) : Vector3.Zero);
    }
}
