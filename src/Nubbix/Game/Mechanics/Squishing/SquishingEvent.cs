using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>A held patch of skin: its offset from the rest position and its latest movement, in mesh space.</summary>
public readonly record struct SquishingEvent(int VerticesGroupId, Vector3 Offset, Vector3 OffsetDelta);
