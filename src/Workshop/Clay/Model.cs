using System.Numerics;
using Workshop.Pictures.Kit;

namespace Workshop.Clay;

/// <summary>One shape of a part with the cell size of its mesh.</summary>
public sealed record Lump(Shape Shape, Vector3 Cell)
{
    public Lump(Shape shape, float cell) : this(shape, new Vector3(cell)) { }

    /// <summary>Maps the grid into the world, to make some cells smaller than others.</summary>
    public Func<Vector3, Vector3>? Zoom { get; init; }

    /// <summary>What a knife brings to light; null: the same clay through and through.</summary>
    public Vector4? Inside { get; init; }

    /// <summary>What lies on one side of the plane x = 0 (1 or -1).</summary>
    public Lump Half(int side)
    {
        var everywhere = new Box(new Vector3(float.MinValue), new Vector3(float.MaxValue));
        // an edge as round as the cells can show, or the peel would fray
        var edge = 2 * Cell.X;
        return this with
        {
            Shape = Inside is { } inside
                ? Shape.Cut(edge, new Shape(everywhere, point => new Sample(side * point.X, inside)))
                : Shape.Within(edge, new Shape(everywhere, point => new Sample(-side * point.X, default))),
        };
    }
}

/// <summary>A named way to displace a part's vertices; gets the place at rest and gives the way from there.</summary>
public sealed record Pose(string Name, Func<Vector3, Vector3> Way);

/// <summary>What moves as one piece: a node of its own in the file.</summary>
public sealed record Part(string Name, params IReadOnlyList<Lump> Lumps)
{
    public Part(string name, float cell, Shape shape) : this(name, new Lump(shape, cell)) { }

    /// <summary>The point about which the part turns.</summary>
    public Vector3 Pivot { get; init; }

    /// <summary>The part that this one moves with.</summary>
    public string? Parent { get; init; }

    /// <summary>From matt (0) to wet (1).</summary>
    public float Gloss { get; init; } = 0.3f;

    /// <summary>The vertex colour says which of the material's colours to take instead of being one.</summary>
    public bool IsMasked { get; init; }

    /// <summary>What the game paints on it, for pictures.</summary>
    public Paint? Paint { get; init; }

    /// <summary>Moves so far that what lies around it at rest must not darken it.</summary>
    public bool IsRoaming { get; init; }

    /// <summary>How much of its colour shines by itself, in the dark too.</summary>
    public float Glow { get; init; }

    public IReadOnlyList<Pose> Poses { get; init; } = [];

    /// <summary>The same part, with all its shapes changed alike.</summary>
    public Part Reshape(Func<Shape, Shape> change) => this with { Lumps = [.. Lumps.Select(lump => lump with { Shape = change(lump.Shape) })] };

    /// <summary>The same part elsewhere: scaled, turned about the vertical, then moved.</summary>
    public Part Place(Vector3 to, float turn = 0, float scale = 1) => Reshape(shape => shape.Scale(scale).Turn(y: turn).Move(to.X, to.Y, to.Z)) with
    {
        Pivot = Vector3.Transform(Pivot * scale, Matrix4x4.CreateRotationY(turn * MathF.PI / 180)) + to,
    };
}

/// <summary>Parts, and empty nodes that say where other things are put on.</summary>
public sealed record Model(params IReadOnlyList<Part> Parts)
{
    public IReadOnlyList<(string Name, Vector3 Place)> Anchors { get; init; } = [];

    /// <summary>How far away something still darkens a surface.</summary>
    public float OcclusionReach { get; init; } = 1;

    /// <summary>What lies on one side of the plane x = 0 (1 or -1).</summary>
    public Model Half(int side) => this with
    {
        Parts = [.. Parts
            .Select(part => part with { Lumps = [.. part.Lumps.Select(l => l.Half(side)).Where(l => !Mesher.IsEmpty(l))] })
            .Where(part => part.Lumps.Count > 0)],
    };

    /// <summary>Meshes the parts, in their order.</summary>
    public Mesh[] Skins()
    {
        var surroundings = Shape.Join(0.001f, [.. Parts.SelectMany(p => p.Lumps).Select(l => l.Shape)]);
        var meshes = new Mesh[Parts.Count];
        Parallel.For(0, meshes.Length, i =>
        {
            var part = Parts[i];
            try
            {
                meshes[i] = Mesh.Combine([.. part.Lumps.Select(l => Mesher.Mesh(l.Shape, l.Cell, part.IsRoaming ? null : surroundings, OcclusionReach, l.Zoom))]);
            }
            catch (InvalidOperationException e)
            {
                throw new InvalidOperationException($"{part.Name}: {e.Message}", e);
            }
        });
        return meshes;
    }
}
