using System.Numerics;

namespace Nubbix.Game.Mechanics.Sliming;

/// <summary>A point that pushes at the body, and how far it moved just now, in the mesh's space.</summary>
public readonly record struct SlimingEvent(int ForcePointId, Vector3 ForcePoint, Vector3 ForcePointDelta);
