using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>What a finger took hold of: a patch with its middle first, the point under the finger, and how far the pet's pose had moved the skin there.</summary>
public sealed record GrabbedSkin(IReadOnlyList<int> Vertices, Vector3 Point, Vector3 Posed);
