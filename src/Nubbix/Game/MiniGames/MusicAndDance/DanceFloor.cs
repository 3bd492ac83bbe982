using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>World positions on the dance floor, chosen so that dancers don't hide each other.</summary>
public static class DanceFloor
{
    /// <summary>The dancers' positions; the last is at the front. When they change places, a dancer moves to the previous index, or from index 0 to the front.</summary>
    public static readonly IReadOnlyList<Vector3> Places = [new(-2.85f, 0, 0), new(-2.45f, 0, -4.6f), new(2.5f, 0, -4.6f), new(2.95f, 0, 0), new(0, 0, 2.5f)];

    /// <summary>Where new dancers appear: in front of the camera, below the view.</summary>
    public static readonly Vector3 Entrance = new(0, 0, 12);

    public static int Front => Places.Count - 1;

    /// <summary>The point that a dancer faces: the front dancer faces the entrance, and the others face the front.</summary>
    public static Vector3 Target(int index) => index == Front ? Entrance : Places[Front];
}
