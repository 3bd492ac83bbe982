using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>A held patch of skin: how far it is from its place, and how far it moved just now, in the mesh's space.</summary>
public readonly record struct SquishingEvent(int VerticesGroupId, Vector3 Offset, Vector3 OffsetDelta);
