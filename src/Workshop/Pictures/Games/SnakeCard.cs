using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Cast;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>The snake game's card: friends walking in single file over a picnic quilt.</summary>
internal static class SnakeCard
{
    private const float Cell = 2;

    private static readonly ModelRecipe Quilt = new("quilt", () => new Model(new Part("Quilt",
        [.. from x in Enumerable.Range(-9, 19) from z in Enumerable.Range(-6, 12) select Patch(x, z)]) { Gloss = 0.1f }));

    private static readonly ModelRecipe[] Row = [Peppy.Recipe, Clower.Recipe, Dino.Recipe, Bat.Recipe, Cube.Recipe, Orange.Recipe];

    private static readonly Vector3[] Route = [At(0, 0, 1), At(1, 0, 1), At(2, 0, 1), At(2, 0, 0), At(2, 0, -1), At(1, 0, -1)];

    public static readonly GameCard Card = new("snake", new Diorama(0, 0,
    [
        new Figure(Quilt) { IsGround = true },
        .. Row.Zip(Route, (friend, cell) => new Figure(friend) { Place = (cell - At(0.9f, 0, 0)) * Cell, Scale = cell.X == 0 ? 1.05f : 0.9f, Turn = At(-16, cell.Z == 0 ? 0 : -14, 4 * (cell.X % 2)) }),
    ])
    {
        Middle = At(0, 0.7f, 0), Span = 5.9f, Above = 44,
    });

    private static Lump Patch(int x, int z)
    {
        var colour = Route.Contains(At(x, 0, z)) ? Colour(0xFFC53A) : (x + z) % 2 == 0 ? Colour(0xFBDDB4) : Colour(0xFB9079);
        return new Lump(Block(At((x - 0.9f) * Cell, -0.2f, z * Cell), At(0.99f, 0.2f, 0.99f), 0.16f, colour), 0.2f);
    }
}
