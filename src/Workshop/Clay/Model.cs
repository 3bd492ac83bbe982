using System.Numerics;
using Workshop.Pictures.Kit;

namespace Workshop.Clay;

/// <summary>A shape and the grid cell size used to mesh it. A <see cref="Part"/> consists of one or more lumps.</summary>
public sealed record Lump(Shape Shape, Vector3 Cell)
{
    public Lump(Shape shape, float cell) : this(shape, new Vector3(cell)) { }

    /// <summary>Maps grid points to model space, to make some cells smaller than others.</summary>
    public Func<Vector3, Vector3>? Warp { get; init; }

    /// <summary>The colour of the flat face left by <see cref="Half"/>; null uses the shape's own colour.</summary>
    public Vector4? Inside { get; init; }

    /// <summary>Cuts the lump at x = 0 and returns the half at positive x (side 1) or negative x (side -1).</summary>
    public Lump Half(int side)
    {
        var everywhere = new Box(new Vector3(float.MinValue), new Vector3(float.MaxValue));
        // round the edge of the cut over the width of two grid cells; a sharper edge would give a jagged colour border
        var edge = 2 * Cell.X;
        return this with
        {
            Shape = Inside is { } inside
                ? Shape.Cut(edge, new Shape(everywhere, point => new Sample(side * point.X, inside)))
                : Shape.Within(edge, new Shape(everywhere, point => new Sample(-side * point.X, default))),
        };
    }
}

/// <summary>A morph target: a named function from a vertex's rest position to its offset.</summary>
public sealed record Pose(string Name, Func<Vector3, Vector3> Offset);

/// <summary>A piece of a model that moves as a unit. It becomes one node in the .glb file.</summary>
public sealed record Part(string Name, params IReadOnlyList<Lump> Lumps)
{
    public Part(string name, float cell, Shape shape) : this(name, new Lump(shape, cell)) { }

    /// <summary>The point around which the part rotates.</summary>
    public Vector3 Pivot { get; init; }

    /// <summary>The name of the parent part.</summary>
    public string? Parent { get; init; }

    /// <summary>Glossiness from matt (0) to wet (1).</summary>
    public float Gloss { get; init; } = 0.3f;

    /// <summary>Whether the vertex colour is a mask: its channels choose which of the material's colours to show, instead of being shown as a colour.</summary>
    public bool IsMasked { get; init; }

    /// <summary>The skin or iris shader that colours this part in baked pictures.</summary>
    public Paint? Paint { get; init; }

    /// <summary>Whether the part moves far from its rest position. If so, neighbouring parts must not bake ambient occlusion into it.</summary>
    public bool IsRoaming { get; init; }

    /// <summary>Emission from 0 to 1: the share of the colour that doesn't depend on light.</summary>
    public float Glow { get; init; }

    public IReadOnlyList<Pose> Poses { get; init; } = [];

    /// <summary>Returns a copy with the same change applied to all its shapes.</summary>
    public Part Reshape(Func<Shape, Shape> change) => this with { Lumps = [.. Lumps.Select(lump => lump with { Shape = change(lump.Shape) })] };

    /// <summary>Returns a copy that is scaled, rotated around y (in degrees), then moved.</summary>
    public Part Place(Vector3 to, float turn = 0, float scale = 1) => Reshape(shape => shape.Scale(scale).Turn(y: turn).Move(to.X, to.Y, to.Z)) with
    {
        Pivot = Vector3.Transform(Pivot * scale, Matrix4x4.CreateRotationY(turn * MathF.PI / 180)) + to,
    };
}

/// <summary>A list of parts, plus anchors: empty nodes that mark where other objects attach.</summary>
public sealed record Model(params IReadOnlyList<Part> Parts)
{
    public IReadOnlyList<(string Name, Vector3 Place)> Anchors { get; init; } = [];

    /// <summary>Range of the ambient occlusion, in model units.</summary>
    public float OcclusionReach { get; init; } = 1;

    /// <summary>Cuts the model at x = 0 and returns the half at positive x (side 1) or negative x (side -1).</summary>
    public Model Half(int side) => this with
    {
        Parts = [.. Parts
            .Select(part => part with { Lumps = [.. part.Lumps.Select(l => l.Half(side)).Where(l => !Mesher.IsEmpty(l))] })
            .Where(part => part.Lumps.Count > 0)],
    };

    /// <summary>Builds one mesh per part, in the order of the parts.</summary>
    public Mesh[] Meshes()
    {
        var surroundings = Shape.Join(0.001f, [.. Parts.SelectMany(p => p.Lumps).Select(l => l.Shape)]);
        var meshes = new Mesh[Parts.Count];
        Parallel.For(0, meshes.Length, i =>
        {
            var part = Parts[i];
            try
            {
                meshes[i] = Mesh.Combine([.. part.Lumps.Select(l => Mesher.Mesh(l.Shape, l.Cell, part.IsRoaming ? null : surroundings, OcclusionReach, l.Warp))]);
            }
            catch (InvalidOperationException e)
            {
                throw new InvalidOperationException($"{part.Name}: {e.Message}", e);
            }
        });
        return meshes;
    }
}
