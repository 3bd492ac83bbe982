using System.Collections.Concurrent;
using System.Numerics;
using Workshop.Clay;

namespace Workshop.Pictures.Kit;

/// <summary>A model as it stands in a diorama: x is right, y up, and z comes towards the viewer.</summary>
public sealed record Figure(ModelRecipe Model)
{
    /// <summary>Most figures play in several dioramas, and their skins take longest.</summary>
    private static readonly ConcurrentDictionary<ModelRecipe, Lazy<(Model Model, Mesh[] Skins)>> Cast = new();

    public Vector3 Place { get; init; }

    /// <summary>Degrees about x, y and z: forward, to the viewer's right, to its own right.</summary>
    public Vector3 Turn { get; init; }
    public float Scale { get; init; } = 1;

    /// <summary>Floors and walls: shadows fall on them, and they cast none.</summary>
    public bool IsGround { get; init; }

    /// <summary>How far the model's poses are taken.</summary>
    public IReadOnlyDictionary<string, float> Poses { get; init; } = new Dictionary<string, float>();

    /// <summary>Degrees by which single parts turn about their pivots, with all that hangs on them.</summary>
    public IReadOnlyDictionary<string, Vector3> Joints { get; init; } = new Dictionary<string, Vector3>();

    internal IEnumerable<Surface> Surfaces(Matrix4x4 view)
    {
        var (model, skins) = Cast.GetOrAdd(Model, recipe => new(() =>
        {
            var built = recipe.Build();
            return (built, built.Skins());
        })).Value;
        var stand = Matrix4x4.CreateScale(Scale) * Turning(Turn) * Matrix4x4.CreateTranslation(Place) * view;
        var places = new Dictionary<string, Matrix4x4>();
        foreach (var (part, skin) in model.Parts.Zip(skins))
        {
            var joint = Matrix4x4.CreateTranslation(-part.Pivot) * Turning(Joints.GetValueOrDefault(part.Name)) * Matrix4x4.CreateTranslation(part.Pivot);
            places[part.Name] = joint * (part.Parent is null ? stand : places[part.Parent]);
            yield return Surface.Of(part, skin, Poses, places[part.Name]);
        }
    }

    private static Matrix4x4 Turning(Vector3 degrees)
    {
        var turn = Vector3.DegreesToRadians(degrees);
        return Matrix4x4.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}
