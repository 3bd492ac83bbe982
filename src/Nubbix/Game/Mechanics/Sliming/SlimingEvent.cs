using System.Numerics;

namespace Nubbix.Game.Mechanics.Sliming;

/// <summary>The position and latest movement, in mesh space, of a force point: a point around which the soft body is pushed.</summary>
public readonly record struct SlimingEvent(int ForcePointId, Vector3 ForcePoint, Vector3 ForcePointDelta);
