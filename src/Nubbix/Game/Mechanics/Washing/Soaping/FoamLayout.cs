using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>A foam sphere attached to a skin vertex at an offset. Bubble is the index of its cluster.</summary>
public readonly record struct FoamBall(int Vertex, Vector3 Offset, float Radius, int Bubble);

/// <summary>Lays out the foam on the pet: large spheres first, then smaller ones in the gaps. Eyes, cheeks and mouth stay free.</summary>
public static class FoamLayout
{
    /// <summary>For each size class: minimum and maximum radius, and the minimum distance of two spheres as a share of their summed radii.</summary>
    private static readonly (float MinRadius, float MaxRadius, float Spacing)[] Sizes = [(0.34f, 0.5f, 0.8f), (0.2f, 0.3f, 0.7f), (0.12f, 0.18f, 0.75f)];

    public static IReadOnlyList<FoamBall> Create(Mesh skin)
    {
        var random = new Random(5);
        var order = Enumerable.Range(0, skin.Positions.Length).Where(i => skin.Normals[i].Z > -0.25f && IsSkin(skin.Positions[i])).ToArray();
        random.Shuffle(order);
        var balls = new List<(Vector3 Centre, float Radius, int Vertex)>();
        foreach (var (minRadius, maxRadius, spacing) in Sizes)
        {
            foreach (var i in order)
            {
                var (place, radius) = (skin.Positions[i], random.Range(minRadius, maxRadius));
                var centre = place + skin.Normals[i] * (0.5f - 0.55f * radius);
                if (!IsFace(place, radius) && balls.TrueForAll(ball => Vector3.Distance(ball.Centre, centre) > spacing * (ball.Radius + radius)))
                    balls.Add((centre, radius, i));
            }
        }
        AddTuft(skin, balls);
        return Clump(skin, balls);
    }

    /// <summary>Adds a cone of foam on top of the head, between the feelers.</summary>
    private static void AddTuft(Mesh skin, List<(Vector3 Centre, float Radius, int Vertex)> balls)
    {
        const int count = 24;
        var top = Enumerable.Range(0, skin.Positions.Length).MaxBy(i => skin.Positions[i].Y - 3 * Math.Abs(skin.Positions[i].X));
        for (var i = 0; i < count; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            var height = i / (count - 1f);
            balls.Add((skin.Positions[top] + new Vector3(0.72f * x * (1 - height), 0.1f + 1.3f * height, 0.25f + 0.5f * z * (1 - height)), 0.4f - 0.2f * height, top));
        }
    }

    /// <summary>Assigns every sphere to the cluster of the nearest large sphere.</summary>
    private static FoamBall[] Clump(Mesh skin, List<(Vector3 Centre, float Radius, int Vertex)> balls)
    {
        var middles = balls.Where(ball => ball.Radius >= Sizes[0].MinRadius).OrderBy(ball => ball.Centre.Y).ToList();
        return [.. balls.Select(ball => new FoamBall(ball.Vertex, ball.Centre - skin.Positions[ball.Vertex], ball.Radius,
            middles.IndexOf(middles.MinBy(middle => Vector3.DistanceSquared(middle.Centre, ball.Centre))))).OrderBy(ball => ball.Bubble).ThenByDescending(ball => ball.Radius)];
    }

    /// <summary>Whether foam may sit here: excludes the feet, which the tub hides, the hands and the feelers.</summary>
    private static bool IsSkin(Vector3 place) => place.Y is > 0.6f and < 5.5f && Math.Abs(place.X) < 2.75f && !(place.Y > 5.1f && Math.Abs(place.X) > 0.9f);

    private static bool IsFace(Vector3 place, float radius)
    {
        return place.Z > 0 && (
            IsWithin(new(0, 3.7f), new(1.75f, 1.05f)) || IsWithin(new(0, 2.5f), new(1.35f, 0.75f)) || IsWithin(new(1.75f * MathF.Sign(place.X), 2.72f), new(0.42f, 0.34f)));

        bool IsWithin(Vector2 centre, Vector2 reach) => ((new Vector2(place.X, place.Y) - centre) / (reach + new Vector2(radius))).Length() < 1;
    }
}
