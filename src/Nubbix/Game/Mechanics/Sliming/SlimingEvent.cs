using System.Numerics;

namespace Nubbix.Game.Mechanics.Sliming;

/// <summary>A force point's position and its latest movement, in mesh space.</summary>
public readonly record struct SlimingEvent(int ForcePointId, Vector3 ForcePoint, Vector3 ForcePointDelta);
