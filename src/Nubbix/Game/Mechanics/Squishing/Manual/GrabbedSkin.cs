using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>A grabbed patch of skin: its vertices (centre first), the hit point, and the animation's displacement there at the time of the grab.</summary>
public sealed record GrabbedSkin(IReadOnlyList<int> Vertices, Vector3 Point, Vector3 Posed);
