using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// Springs pull each vertex to its rest place and to its neighbours, damped step by step.
public class ElasticMeshUpdater(float springForce, float dampingRate, float elasticity) : IMeshUpdater
{
    protected const float FixedStaticity = 0.99999f;

    protected float Elasticity => elasticity;

    public virtual void Step(UpdatableMeshData data, float seconds)
    {
        for (var i = 0; i < data.Vertices.Length; i++)
        {
            if (Rest(data, i))
                continue;
            var velocity = Velocity(data, i, elasticity, seconds);
            data.Velocities[i] = velocity;
            data.NextVertices[i] = data.Vertices[i] + velocity * seconds;
        }
    }

    /// Holds a fixed vertex in its place; false for all others.
    protected static bool Rest(UpdatableMeshData data, int vertex)
    {
        if (data.Connections.Staticity[vertex] <= FixedStaticity)
            return false;
        data.NextVertices[vertex] = data.OriginalVertices[vertex];
        data.Velocities[vertex] = Vector3.Zero;
        return true;
    }

    protected Vector3 Velocity(UpdatableMeshData data, int vertex, float anchor, float seconds)
    {
        var (connections, vertices) = (data.Connections, data.Vertices);
        var here = vertices[vertex];
        var sum = (data.OriginalVertices[vertex] - here) * anchor;
        var (start, end) = (connections.Starts[vertex], connections.Starts[vertex + 1]);
        for (var k = start; k < end; k++)
        {
            var apart = vertices[connections.Neighbours[k]] - here;
            var distance = apart.Length();
            sum += apart - connections.Offsets[k];
            if (distance > 0.00001f)
                sum += apart * (1 - connections.Distances[k] / distance);
        }
        return (data.Velocities[vertex] + sum / (end - start + 1) * (springForce * seconds)) * dampingRate;
    }
}
