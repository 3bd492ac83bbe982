using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A spring simulation that pushes the body in one direction around a few force points, most strongly at the edge of their radius.</summary>
public sealed class SlimableMeshUpdater(
    UpdatableMeshData data, Vector3 forceDirection, float force, float forceRadius, float forceApplyingElasticity, float springForce, float dampingRate, float elasticity)
    : ElasticMeshUpdater(data, springForce, dampingRate, elasticity)
{
    private const int MaxForcePointsCount = 5;

    private readonly Dictionary<int, Vector3> _forcePoints = [];

    protected override float Elasticity => _forcePoints.Count > 0 ? forceApplyingElasticity : base.Elasticity;

    /// <summary>Adds a force point with the lowest free id. Returns false, and id -1, when all are in use.</summary>
    public bool TryAddForcePoint(Vector3 position, out int pointId)
    {
        pointId = Enumerable.Range(0, MaxForcePointsCount).FirstOrDefault(id => !_forcePoints.ContainsKey(id), -1);
        return pointId >= 0 && _forcePoints.TryAdd(pointId, position);
    }

    public void UpdateForcePoint(int pointId, Vector3 position)
    {
        if (_forcePoints.ContainsKey(pointId))
            _forcePoints[pointId] = position;
    }

    public void RemoveForcePoint(int pointId) => _forcePoints.Remove(pointId);

    protected override Vector3 PushOn(int vertex)
    {
        var strength = 0f;
        foreach (var point in _forcePoints.Values)
        {
            var distance = Vector3.Distance(Data.OriginalVertices[vertex], point);
            if (distance <= forceRadius)
                strength += distance / forceRadius;
        }
        return forceDirection * (strength * force * (1 - Data.Connections.Staticity[vertex]));
    }
}
