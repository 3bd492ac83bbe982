using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Where dancers stand, so that nobody hides anybody, and where new ones come from.</summary>
public static class DanceFloor
{
    /// <summary>They move on from the last place, which is the front one, to the first, and from there to the front again.</summary>
    public static readonly IReadOnlyList<Vector3> Places = [new(-2.85f, 0, 0), new(-2.45f, 0, -4.6f), new(2.5f, 0, -4.6f), new(2.95f, 0, 0), new(0, 0, 2.5f)];

    /// <summary>On both sides of the camera, below its picture.</summary>
    public static readonly IReadOnlyList<Vector3> SpawnPoints = [new(-3, 0, 12), new(3, 0, 12)];

    /// <summary>Where everybody looks.</summary>
    public static readonly Vector3 Audience = new(0, 0, 16);

    public static int Front => Places.Count - 1;
}
