using System.Numerics;

namespace Nubbix.Game.Mechanics.Sliming;

/// A point that pushes at the body, and how far it moved just now, in the mesh's space.
public readonly record struct SlimingEvent(int ForcePointId, Vector3 ForcePoint, Vector3 ForcePointDelta);
