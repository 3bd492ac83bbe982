using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>A pointer that holds the pet's skin. Position and delta are in screen units.</summary>
public readonly record struct ManualSquishingEvent(int PointerId, Vector2 ScreenPos, Vector2 Delta, int VerticesGroupId);
