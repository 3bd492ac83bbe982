using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Springs pull each vertex to its place and keep it in line with its neighbours, damped step by step.</summary>
public abstract class ElasticMeshUpdater(UpdatableMeshData data, float springForce, float dampingRate) : IMeshUpdater
{
    private const float FixedStaticity = 0.99999f;

    private double _unlived;

    protected UpdatableMeshData Data => data;

    /// <summary>How firmly the vertices are held to their places, compared with how firmly they hold together.</summary>
    protected virtual float Elasticity => 0.15f;

    /// <summary>Springs between vertices burst when a step is too long for them, so these are always as short as a fixed one.</summary>
    public void Step(float seconds)
    {
        for (_unlived += seconds; _unlived >= Clock.FixedStep; _unlived -= Clock.FixedStep)
            Step();
    }

    /// <summary>What else speeds a vertex up in this step.</summary>
    protected abstract Vector3 PushOn(int vertex);

    private void Step()
    {
        var (connections, places, vertices, elasticity) = (data.Connections, data.OriginalVertices, data.Vertices, Elasticity);
        for (var i = 0; i < vertices.Length; i++)
        {
            if (connections.Staticity[i] > FixedStaticity)
                continue;

            var away = vertices[i] - places[i];
            var around = Vector3.Zero;
            foreach (var neighbour in connections.Of(i))
                around += vertices[neighbour] - places[neighbour];
            var force = around / connections.Of(i).Length - away * (1 + elasticity);
            data.Velocities[i] = (data.Velocities[i] + force * (springForce * Clock.FixedStep)) * dampingRate + PushOn(i);
        }
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] += data.Velocities[i] * Clock.FixedStep;
    }
}
