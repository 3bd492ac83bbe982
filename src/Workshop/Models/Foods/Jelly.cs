using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Foods;

/// <summary>
/// The jelly coating around each food from the fridge. Its morph target "Melted" moves every vertex to just below the food's surface, so that the game can melt the
/// jelly vertex by vertex to reveal the food.
/// </summary>
public static class Jelly
{
    private static readonly Vector4 Pink = Colour(0xFF4F93);

    public static readonly IReadOnlyList<ModelRecipe> All =
    [
        .. new[]
        {
            Apple.Recipe, Burger.Recipe, Cake.Recipe, Pepper.Recipe, Tomato.Recipe, Worm.Recipe,
            Bacon.Recipe, Banana.Recipe, Carrot.Recipe, Chicken.Recipe, Hotdog.Recipe, Pancake.Recipe,
        }.Select(Around),
    ];

    private static ModelRecipe Around(ModelRecipe food) => new($"jellies/{food.Name.Split('/')[1]}", () =>
    {
        var model = food.Build();
        var core = Shape.Join(0.3f, [.. model.Parts[0].Lumps.Select(lump => lump.Shape)]);
        var size = model.Meshes()[0].Positions.Aggregate(Vector3.Zero, (most, p) => Vector3.Max(most, Vector3.Abs(p)));
        var (x, z) = (Math.Max(1, 1.3f * size.X), Math.Max(0.95f, 1.3f * size.Z));
        var skin = Shape.Join(0.5f,
                Ball(At(0, 0.45f * size.Y, 0), At(x, 0.68f * size.Y + 0.15f, z), Pink),
                Ball(At(0, 0.35f, 0), At(1.08f * x, 0.75f, 1.08f * z), Pink))
            .Emboss(0.05f, p => MathF.Sin(2.1f * p.X + 1) * MathF.Sin(2.6f * p.Y) * MathF.Cos(2.3f * p.Z))
            .Within(0.15f, Block(At(0, 5, 0), At(9, 5, 9), 0.1f, Pink));
        return new Model(new Part("Jelly", 0.085f, skin) { Gloss = 1, Poses = [new Pose("Melted", p => Inside(core, p) - p)] });
    });

    /// <summary>Moves a point straight towards the food's centre until it is inside. Projecting to the nearest surface point instead would crease the mesh.</summary>
    private static Vector3 Inside(Shape core, Vector3 place)
    {
        var middle = At(place.X * 0.25f, 0.75f + 0.2f * place.Y, place.Z * 0.25f);
        var (direction, length) = (Vector3.Normalize(place - middle), (place - middle).Length());
        while (length > 0.2f && core.At(middle + direction * length).Distance is var far && far > -0.02f)
            length -= Math.Max(0.02f, far * 0.7f);
        return middle + direction * length * 0.86f;
    }
}
