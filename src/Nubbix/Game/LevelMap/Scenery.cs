using System.Numerics;

namespace Nubbix.Game.LevelMap;

/// <summary>A scenery model on the level map. X is to the right and Z towards the camera; Turn (yaw) and Tip (pitch) are in degrees.</summary>
internal readonly record struct Piece(string Model, float X, float Z, float Size, float Turn = 0, float Tip = Piece.Upright)
{
    /// <summary>Default pitch in degrees: seen from above, models look best tilted back a little.</summary>
    public const float Upright = -14;

    public Vector2 Place => new(X, Z);
}

/// <summary>Scenery layout of the level map: landmarks are placed by hand, and plants are scattered evenly without hiding any sign.</summary>
internal static class Scenery
{
    private const float HalfWidth = 2.15f, Front = 16.4f, Back = -21.5f;

    /// <summary>Z coordinates of the borders between the map's regions: Brook separates the meadow from the wood, and Heights the wood from the highlands.</summary>
    private const float Brook = 2.2f, Heights = -7.9f;

    public static readonly Piece[] Landmarks =
    [
        new("house", -1.45f, 15.1f, 0.72f, 14, -12), new("hill", -1.4f, 7.75f, 0.92f, 6, -24), new("mill", 1.85f, 5.95f, 0.8f, -12, 0),
        new("hill-pink", 1.5f, -4.6f, 0.85f, -6, -24), new("hill-violet", -1.5f, -13.9f, 0.8f, 6, -24), new("castle", 0, -17.85f, 0.74f, 0, -10),
    ];

    /// <summary>The friend characters that stand beside the path.</summary>
    public static readonly Piece[] Friends =
    [
        new("Cucumber", 1.75f, 12.3f, 0.27f, -18, -20), new("Dino", 1.05f, 4.45f, 0.28f, -22, -20), new("Clower", 1.12f, 1.62f, 0.27f, -10, -20), new("Orange", -1.5f, -1.3f, 0.27f, 14, -20),
        new("Egg", -1.5f, -7.2f, 0.27f, 14, -20), new("Cube", 1.85f, -10.3f, 0.26f, -18, -20), new("Plumbus", -1.8f, -11.6f, 0.26f, 18, -20), new("Bat", 1.7f, -15.2f, 0.27f, -16, -20),
    ];

    /// <summary>Names of the models to scatter in each region: meadow, wood and highlands.</summary>
    private static readonly string[][] LargeThings = [["fir", "tree", "tree"], ["tree-pink", "tree-violet"], ["cloud", "tree-violet"]],
        SmallThings = [["bush", "stone", "flower", "flower-violet"], ["bush-pink", "stone", "flower-violet", "flower"], ["bush-violet", "stone", "flower", "flower-pink"]];

    public static IEnumerable<string> Models => [.. Landmarks.Select(piece => piece.Model), .. LargeThings.Concat(SmallThings).SelectMany(kinds => kinds).Distinct()];

    public static IEnumerable<Piece> Growing(IReadOnlyList<Vector2> steps, IReadOnlyList<Vector2> signs)
    {
        List<(Vector2 Place, float Room)> taken = [.. Landmarks.Select(piece => (piece.Place, 1.05f * piece.Size)), .. Friends.Select(piece => (piece.Place, 0.45f))];
        Vector2[] views = [.. signs, .. Friends.Select(piece => piece.Place)];
        // large models first; the small ones fill the gaps
        return [.. Scatter(tries: 500, room: 0.42f, LargeThings), .. Scatter(tries: 700, room: 0.17f, SmallThings)];

        IEnumerable<Piece> Scatter(int tries, float room, string[][] things)
        {
            for (var i = 1; i <= tries; i++)
            {
                // a low-discrepancy sequence: evenly spread, and the same on every run
                var place = new Vector2(HalfWidth * (2 * (i * 0.7548777f % 1) - 1), float.Lerp(Back, Front, i * 0.5698403f % 1));
                if (IsInBrook(place, room) || taken.Any(other => Vector2.Distance(other.Place, place) < other.Room + room)
                    || steps.Any(step => IsOnWay(step, place, room)) || views.Any(view => Hides(place, view, room)))
                    continue;
                taken.Add((place, room));
                yield return new Piece(Pick(things, place.Y, i), place.X, place.Y, 0.7f + 0.2f * (i * 0.618034f % 1), Turn: i * 37 % 60 - 30);
            }
        }
    }

    private static string Pick(string[][] things, float z, int number)
    {
        var kinds = things[z > Brook ? 0 : z > Heights ? 1 : 2];
        return kinds[number % kinds.Length];
    }

    private static bool IsInBrook(Vector2 place, float room) => place.Y > 1.3f - room && place.Y < 3.3f + room;

    private static bool IsOnWay(Vector2 step, Vector2 place, float room) =>
        MathF.Abs(place.X - step.X) < 0.5f + room && place.Y - step.Y is > -1.1f and < 1.1f;

    /// <summary>Whether a model at <paramref name="place"/> would overlap the sign or friend at <paramref name="view"/> on screen.</summary>
    private static bool Hides(Vector2 place, Vector2 view, float room) =>
        MathF.Abs(place.X - view.X) < 0.42f + room && place.Y - view.Y > -1.4f && place.Y - view.Y < 0.3f + 3 * room;
}
