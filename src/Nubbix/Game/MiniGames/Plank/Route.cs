using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Peppy's way, from the first roof to the one that he goes to. Places on it are told by how far one has to walk to them.</summary>
public sealed class Route
{
    private readonly List<(Vector3 Place, float Distance)> _corners = [(Vector3.Zero, 0)];

    public void Add(Vector3 corner) => _corners.Add((corner, _corners[^1].Distance + Vector3.Distance(_corners[^1].Place, corner)));

    /// <summary>Of a place on the last stretch.</summary>
    public float DistanceOf(Vector3 place) => _corners[^1].Distance - Vector3.Distance(_corners[^1].Place, place);

    /// <summary>So far back, but counted anew from a corner that lies between: nobody stands half round it.</summary>
    public float Behind(float distance, float gap)
    {
        var corner = _corners.FindLast(corner => corner.Distance < distance).Distance;
        return Math.Max(0, (distance - corner <= gap ? corner : distance) - gap);
    }

    /// <summary>What is there, and where the way leads.</summary>
    public (Vector3 Place, Vector3 Direction) At(float distance)
    {
        var next = Math.Max(1, _corners.FindIndex(corner => corner.Distance >= distance));
        var direction = Vector3.Normalize(_corners[next].Place - _corners[next - 1].Place);
        return (_corners[next].Place - (_corners[next].Distance - distance) * direction, direction);
    }
}
