using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Peppy's path as a polyline from the first roof to the current target. Points on it are given as distances along it, in world units.</summary>
public sealed class Route
{
    private readonly List<(Vector3 Place, float Distance)> _corners = [(Vector3.Zero, 0)];

    public void Add(Vector3 corner) => _corners.Add((corner, _corners[^1].Distance + Vector3.Distance(_corners[^1].Place, corner)));

    /// <summary>Returns the distance along the route of a position on the last segment.</summary>
    public float DistanceOf(Vector3 place) => _corners[^1].Distance - Vector3.Distance(_corners[^1].Place, place);

    /// <summary>
    /// Returns the distance along the route that is <paramref name="gap"/> behind <paramref name="distance"/>. If the route has corners within that gap, the gap is
    /// measured from the first corner that has none close behind it.
    /// </summary>
    public float Behind(float distance, float gap)
    {
        var corner = _corners.FindLast(corner => corner.Distance < distance).Distance;
        if (distance - corner > gap)
            return distance - gap;
        return corner > 0 ? Behind(corner, gap) : 0;
    }

    /// <summary>Returns the position and direction at a distance along the route.</summary>
    public (Vector3 Place, Vector3 Direction) At(float distance)
    {
        var next = Math.Max(1, _corners.FindIndex(corner => corner.Distance >= distance));
        var direction = Vector3.Normalize(_corners[next].Place - _corners[next - 1].Place);
        return (_corners[next].Place - (_corners[next].Distance - distance) * direction, direction);
    }
}
