using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>A pointer that holds the pet's skin. ScreenPos and Delta are in UI units.</summary>
public readonly record struct ManualSquishingEvent(int PointerId, Vector2 ScreenPos, Vector2 Delta, int VerticesGroupId);
