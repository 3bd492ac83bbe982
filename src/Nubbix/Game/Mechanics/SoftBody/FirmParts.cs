using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Moves the rigid regions (eyes, mouth) of a deforming body. They carry their vertices along and push each other on contact.</summary>
internal sealed class FirmParts
{
    /// <summary>Share of a sideways push that also moves a part forwards (+z), so that the skin doesn't cover it.</summary>
    private const float Rise = 0.5f;

    /// <summary>Parts farther apart in z than this, in mesh units, are on different sides of the body and never collide.</summary>
    private const float MaxDepthGap = 1.2f;

    /// <summary>Parts that overlap at rest may come as close as this share of their rest distance.</summary>
    private const float Touch = 0.95f;

    private static readonly Vector3 Finger = new(0.25f);

    private readonly Part[] _parts;

    /// <summary>
    /// Computes how strongly each vertex follows each part, and subtracts that from the vertex's entry in <paramref name="softness"/>. Where parts overlap, the one
    /// that comes first in <paramref name="shapes"/> has priority.
    /// </summary>
    public FirmParts(IReadOnlyList<FirmPart> shapes, Vector3[] skin, float[] softness)
    {
        _parts = [.. shapes.Select(shape =>
        {
            float[] grip = [.. skin.Zip(softness, (position, left) => left * shape.GripAt(position))];
            for (var i = 0; i < grip.Length; i++)
                softness[i] -= grip[i];
            return new Part(shape, grip);
        })];
    }

    public ReadOnlySpan<Part> All => _parts;

    /// <summary>Minimum pull radius for a held vertex. Pulling a rigid part must also move the skin around it, or the part would sink into the body.</summary>
    public float MinReach(int held)
    {
        var reach = 0f;
        foreach (var part in _parts)
            reach = Math.Max(reach, 1.7f * part.Grip[held] * part.Shape.Radii.X);
        return reach;
    }

    /// <summary>Moves each part by the displacement field at its centre for one small push. A held part follows the push fully.</summary>
    public void Carry(int held, Vector3 heldAtRest, Vector3 from, Vector3 displacement, float reach, Vector3[] skin)
    {
        foreach (var part in _parts)
            part.Displacement = Vector3.Lerp(Dough.Flow((part.Position - from) / reach, displacement), displacement, part.Grip[held]);

        // several iterations, because a pushed part may push another
        for (var round = 0; round < 3; round++)
        {
            for (var a = 0; a < _parts.Length; a++)
            {
                var part = _parts[a];
                part.Push((1 - part.Grip[held]) * Separation(part.Next - from - displacement, part.Shape.Centre - heldAtRest, part.Shape.Radii + Finger));
                for (var b = a + 1; b < _parts.Length; b++)
                    Separate(part, _parts[b], held);
            }
        }

        foreach (var part in _parts)
        {
            if (part.Displacement == Vector3.Zero)
                continue;
            part.Position = part.Next;
            foreach (var i in part.Skin)
                skin[i] += part.Grip[i] * part.Displacement;
        }
    }

    /// <summary>Separates two overlapping parts. A held part stays with the pointer and the other one yields.</summary>
    private static void Separate(Part a, Part b, int held)
    {
        var push = Separation(b.Next - a.Next, b.Shape.Centre - a.Shape.Centre, a.Shape.Radii + b.Shape.Radii);
        var (yieldsA, yieldsB) = (1.02f - a.Grip[held], 1.02f - b.Grip[held]);
        a.Push(-push * (yieldsA / (yieldsA + yieldsB)));
        b.Push(push * (yieldsB / (yieldsA + yieldsB)));
    }

    /// <summary>The offset that separates two ellipses with these combined radii. Measured in x and y only, so that one doesn't hide the other on screen.</summary>
    private static Vector3 Separation(Vector3 now, Vector3 atRest, Vector3 radii)
    {
        var (distance, least) = (PlanarDistance(now), Math.Min(1, Touch * PlanarDistance(atRest)));
        return MathF.Abs(atRest.Z) > MaxDepthGap || distance >= least || distance < 1e-3f ? Vector3.Zero : new Vector3(now.X, now.Y, 0) * (least / distance - 1);

        float PlanarDistance(Vector3 displacement) => new Vector2(displacement.X / radii.X, displacement.Y / radii.Y).Length();
    }

    internal sealed class Part(FirmPart shape, float[] grip)
    {
        public FirmPart Shape => shape;

        /// <summary>How strongly each vertex moves with this part, from 0 to 1.</summary>
        public float[] Grip => grip;

        /// <summary>Indices of the vertices that this part moves at all.</summary>
        public int[] Skin { get; } = [.. Enumerable.Range(0, grip.Length).Where(i => grip[i] > 0)];

        public Vector3 Position { get; set; }
        public Vector3 Displacement { get; set; }
        public Vector3 Next => Position + Displacement;

        public void Push(Vector3 along) => Displacement += along with { Z = Rise * along.Length() };
    }
}
