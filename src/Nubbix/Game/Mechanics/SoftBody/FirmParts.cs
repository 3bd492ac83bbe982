using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Eyes, mouth and the like on their way through the dough. They take the skin on them along, and push each other on where they touch.</summary>
internal sealed class FirmParts
{
    /// <summary>What is pushed along the body comes off it by so much of its way, or the skin that it meets would cover it.</summary>
    private const float Rise = 0.5f;

    /// <summary>What lies farther apart in depth than this is on another side of the body, and never meets.</summary>
    private const float Side = 1.2f;

    /// <summary>Parts that touch at rest may do so.</summary>
    private const float Touch = 0.95f;

    private static readonly Vector3 Finger = new(0.25f);

    private readonly Part[] _parts;

    /// <summary>Takes from the skin's softness what the parts hold of it. Where two meet, the first comes first.</summary>
    public FirmParts(IReadOnlyList<FirmPart> shapes, Vector3[] skin, float[] softness)
    {
        _parts = [.. shapes.Select(shape =>
        {
            float[] grip = [.. skin.Zip(softness, (place, left) => left * shape.GripAt(place))];
            for (var i = 0; i < grip.Length; i++)
                softness[i] -= grip[i];
            return new Part(shape, grip);
        })];
    }

    public ReadOnlySpan<Part> All => _parts;

    /// <summary>Whoever pulls at a part takes the skin around it along, or the part would dive into the body.</summary>
    public float LeastReach(int held)
    {
        var reach = 0f;
        foreach (var part in _parts)
            reach = Math.Max(reach, 1.7f * part.Grip[held] * part.Shape.Radii.X);
        return reach;
    }

    /// <summary>Moves each as the dough in its middle goes when a held vertex is pushed a short way. Whoever holds a part takes all of it.</summary>
    public void Carry(int held, Vector3 heldAtRest, Vector3 from, Vector3 way, float reach, Vector3[] skin)
    {
        foreach (var part in _parts)
            part.Way = Vector3.Lerp(Dough.Flow((part.Place - from) / reach, way), way, part.Grip[held]);

        // whoever is pushed may push the next
        for (var round = 0; round < 3; round++)
        {
            for (var a = 0; a < _parts.Length; a++)
            {
                var part = _parts[a];
                part.Push((1 - part.Grip[held]) * Apart(part.Next - from - way, part.Shape.Centre - heldAtRest, part.Shape.Radii + Finger));
                for (var b = a + 1; b < _parts.Length; b++)
                    Separate(part, _parts[b], held);
            }
        }

        foreach (var part in _parts)
        {
            if (part.Way == Vector3.Zero)
                continue;
            part.Place = part.Next;
            foreach (var i in part.Skin)
                skin[i] += part.Grip[i] * part.Way;
        }
    }

    /// <summary>The held one goes where the finger goes, and the other makes room.</summary>
    private static void Separate(Part a, Part b, int held)
    {
        var push = Apart(b.Next - a.Next, b.Shape.Centre - a.Shape.Centre, a.Shape.Radii + b.Shape.Radii);
        var (yieldsA, yieldsB) = (1.02f - a.Grip[held], 1.02f - b.Grip[held]);
        a.Push(-push * (yieldsA / (yieldsA + yieldsB)));
        b.Push(push * (yieldsB / (yieldsA + yieldsB)));
    }

    /// <summary>How much farther apart two things must be that touch at these radii, as the player sees them: one before the other would hide it.</summary>
    private static Vector3 Apart(Vector3 now, Vector3 atRest, Vector3 radii)
    {
        var (distance, least) = (Seen(now), Math.Min(1, Touch * Seen(atRest)));
        return MathF.Abs(atRest.Z) > Side || distance >= least || distance < 1e-3f ? Vector3.Zero : new Vector3(now.X, now.Y, 0) * (least / distance - 1);

        float Seen(Vector3 way) => new Vector2(way.X / radii.X, way.Y / radii.Y).Length();
    }

    internal sealed class Part(FirmPart shape, float[] grip)
    {
        public FirmPart Shape => shape;

        /// <summary>How much of each vertex it holds.</summary>
        public float[] Grip => grip;

        /// <summary>The vertices of which it holds anything.</summary>
        public int[] Skin { get; } = [.. Enumerable.Range(0, grip.Length).Where(i => grip[i] > 0)];

        public Vector3 Place { get; set; }
        public Vector3 Way { get; set; }
        public Vector3 Next => Place + Way;

        public void Push(Vector3 along) => Way += along with { Z = Rise * along.Length() };
    }
}
