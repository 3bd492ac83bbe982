using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Where an item is thrown from, below the view.</summary>
public enum SpawnPoint { Left, Center, Right }

/// <summary>Where the apex of an item's arc is.</summary>
public enum TargetPoint { TopLeft, TopCenter, TopRight, BottomLeft, BottomCenter, BottomRight }

/// <summary>Positions of the spawn and target points in world units from the screen's centre; x is right and y is up.</summary>
public static class ThrowPoints
{
    public static Vector2 Place(this SpawnPoint point) => new((point - SpawnPoint.Center) * 2.1f, -7.5f);

    public static Vector2 Place(this TargetPoint point) => new(((int)point % 3 - 1) * 1.9f, point < TargetPoint.BottomLeft ? 3.1f : 1.4f);
}
