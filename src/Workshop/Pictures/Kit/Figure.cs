using System.Collections.Concurrent;
using System.Numerics;
using Workshop.Clay;

namespace Workshop.Pictures.Kit;

/// <summary>A model placed in a diorama. x is right, y is up, z is towards the viewer.</summary>
public sealed record Figure(ModelRecipe Model)
{
    /// <summary>Caches the meshes by recipe: most models appear in several dioramas, and meshing is the slowest step.</summary>
    private static readonly ConcurrentDictionary<ModelRecipe, Lazy<(Model Model, Mesh[] Meshes)>> MeshCache = new();

    public Vector3 Place { get; init; }

    /// <summary>Rotation in degrees: x leans forward, y turns to the viewer's right, z tilts to the figure's own right.</summary>
    public Vector3 Turn { get; init; }
    public float Scale { get; init; } = 1;

    /// <summary>True for floors and walls, which receive shadows but cast none.</summary>
    public bool IsGround { get; init; }

    /// <summary>Morph target weights by name.</summary>
    public IReadOnlyDictionary<string, float> Poses { get; init; } = new Dictionary<string, float>();

    /// <summary>Rotations in degrees by part name. A part rotates around its pivot, and its children follow.</summary>
    public IReadOnlyDictionary<string, Vector3> Joints { get; init; } = new Dictionary<string, Vector3>();

    internal IEnumerable<Surface> Surfaces(Matrix4x4 view)
    {
        var (model, meshes) = MeshCache.GetOrAdd(Model, recipe => new(() =>
        {
            var built = recipe.Build();
            return (built, built.Meshes());
        })).Value;
        var stand = Matrix4x4.CreateScale(Scale) * Turning(Turn) * Matrix4x4.CreateTranslation(Place) * view;
        var places = new Dictionary<string, Matrix4x4>();
        foreach (var (part, mesh) in model.Parts.Zip(meshes))
        {
            var joint = Matrix4x4.CreateTranslation(-part.Pivot) * Turning(Joints.GetValueOrDefault(part.Name)) * Matrix4x4.CreateTranslation(part.Pivot);
            places[part.Name] = joint * (part.Parent is null ? stand : places[part.Parent]);
            yield return Surface.Of(part, mesh, Poses, places[part.Name]);
        }
    }

    private static Matrix4x4 Turning(Vector3 degrees)
    {
        var turn = Vector3.DegreesToRadians(degrees);
        return Matrix4x4.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}
