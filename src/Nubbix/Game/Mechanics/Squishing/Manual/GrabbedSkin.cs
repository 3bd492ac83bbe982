using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>A grabbed patch of skin: its vertices (centre first), the hit point, and how far the pet's animation had moved that point when it was grabbed.</summary>
public sealed record GrabbedSkin(IReadOnlyList<int> Vertices, Vector3 Point, Vector3 Posed);
