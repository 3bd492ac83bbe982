using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Where things come from, below the picture.</summary>
public enum SpawnPoint { Left, Center, Right }

/// <summary>Above which place a thing turns back.</summary>
public enum TargetPoint { TopLeft, TopCenter, TopRight, BottomLeft, BottomCenter, BottomRight }

/// <summary>In units from the screen's middle, to the right and up.</summary>
public static class ThrowPoints
{
    public static Vector2 Place(this SpawnPoint point) => new((point - SpawnPoint.Center) * 2.1f, -7.5f);

    public static Vector2 Place(this TargetPoint point) => new(((int)point % 3 - 1) * 1.9f, point < TargetPoint.BottomLeft ? 3.1f : 1.4f);
}
