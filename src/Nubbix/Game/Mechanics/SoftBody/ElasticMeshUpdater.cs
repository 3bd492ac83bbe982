using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Springs pull each vertex to its place and keep it in line with its neighbours, damped step by step.</summary>
public class ElasticMeshUpdater(float springForce, float dampingRate) : IMeshUpdater
{
    private const float FixedStaticity = 0.99999f;

    /// <summary>How firmly the vertices are held to their places, compared with how firmly they hold together.</summary>
    protected virtual float Elasticity => 0.15f;

    public virtual void Step(UpdatableMeshData data, float seconds)
    {
        var (connections, places, vertices, elasticity) = (data.Connections, data.Places, data.Vertices, Elasticity);
        for (var i = 0; i < vertices.Length; i++)
        {
            if (connections.Staticity[i] > FixedStaticity)
                continue;

            // Only how far each vertex is from its own place counts. So a patch that jumps with a fast finger sets off
            // one smooth swing, and no wrinkles.
            var away = vertices[i] - places[i];
            var around = Vector3.Zero;
            var (start, end) = (connections.Starts[i], connections.Starts[i + 1]);
            for (var k = start; k < end; k++)
            {
                var neighbour = connections.Neighbours[k];
                around += vertices[neighbour] - places[neighbour];
            }
            var force = around / (end - start) - away * (1 + elasticity);
            var velocity = (data.Velocities[i] + force * (springForce * seconds)) * dampingRate + PushOn(data, i);
            data.Velocities[i] = velocity;
            data.NextVertices[i] = vertices[i] + velocity * seconds;
        }
    }

    /// <summary>What else speeds a vertex up in this step.</summary>
    protected virtual Vector3 PushOn(UpdatableMeshData data, int vertex) => Vector3.Zero;
}
