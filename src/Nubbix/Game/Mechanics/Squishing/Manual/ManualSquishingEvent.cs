using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>A finger on the pet's skin, in screen units.</summary>
public readonly record struct ManualSquishingEvent(int PointerId, Vector2 ScreenPos, Vector2 Delta, int VerticesGroupId);
