using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A spring simulation that pushes the body in one direction around a few force points, most strongly at the edge of their radius.</summary>
public sealed class SlimableMeshUpdater(
    UpdatableMeshData data, Vector3 forceDirection, float force, float forceRadius, float forceApplyingElasticity, float springForce, float dampingRate, float elasticity)
    : ElasticMeshUpdater(data, springForce, dampingRate, elasticity)
{
    private const int MaxForcePointsCount = 5;

    private readonly Vector3?[] _forcePoints = new Vector3?[MaxForcePointsCount];

    protected override float Elasticity => Array.Exists(_forcePoints, point => point is not null) ? forceApplyingElasticity : base.Elasticity;

    /// <summary>Adds a force point with the lowest free id. Returns false, and id -1, when all are in use.</summary>
    public bool TryAddForcePoint(Vector3 position, out int pointId)
    {
        pointId = Array.FindIndex(_forcePoints, point => point is null);
        if (pointId < 0)
            return false;
        _forcePoints[pointId] = position;
        return true;
    }

    /// <summary>Moves a force point. Does nothing if the id isn't in use.</summary>
    public void UpdateForcePoint(int pointId, Vector3 position)
    {
        if (IsInUse(pointId))
            _forcePoints[pointId] = position;
    }

    /// <summary>Removes a force point. Does nothing if the id isn't in use.</summary>
    public void RemoveForcePoint(int pointId)
    {
        if (IsInUse(pointId))
            _forcePoints[pointId] = null;
    }

    protected override Vector3 PushOn(int vertex)
    {
        var strength = 0f;
        foreach (var point in _forcePoints)
        {
            if (point is { } place && Vector3.Distance(Data.OriginalVertices[vertex], place) is var distance && distance <= forceRadius)
                strength += distance / forceRadius;
        }
        return forceDirection * (strength * force * (1 - Data.Connections.Staticity[vertex]));
    }

    private bool IsInUse(int pointId) => _forcePoints.ElementAtOrDefault(pointId) is not null;
}
