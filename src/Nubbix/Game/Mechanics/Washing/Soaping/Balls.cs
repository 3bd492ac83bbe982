using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>One ball of a foam: its place at rest and its radius.</summary>
public readonly record struct Ball(Vector3 Centre, float Radius);

/// <summary>Many balls as one mesh, so that they are drawn at once. Where they are, how large and of which colour may change in every frame.</summary>
public sealed class Balls
{
    private const float Large = 0.3f;

    private static readonly Sphere Fine = Sphere.Create(2), Coarse = Sphere.Create(1);

    private readonly (Sphere Sphere, int First)[] _places;

    public Balls(IReadOnlyList<Ball> balls)
    {
        _places = new (Sphere, int)[balls.Count];
        var count = 0;
        for (var i = 0; i < balls.Count; i++)
        {
            _places[i] = (balls[i].Radius > Large ? Fine : Coarse, count);
            count += _places[i].Sphere.Points.Length;
        }
        Mesh = new Mesh
        {
            Name = "Foam", Positions = new Vector3[count], Normals = [.. _places.SelectMany(place => place.Sphere.Points)], Colors = new Vector4[count],
            Occlusion = [.. Enumerable.Range(0, balls.Count).SelectMany(i => Light(balls, i, _places[i].Sphere))],
            Indices = [.. _places.SelectMany(place => place.Sphere.Triangles.Select(corner => corner + place.First))],
        };
    }

    public Mesh Mesh { get; }

    /// <summary>A radius of 0 hides the ball.</summary>
    public void Set(int ball, Vector3 centre, float radius, Color color)
    {
        var (sphere, first) = _places[ball];
        var tint = new Vector4(color.R, color.G, color.B, 1);
        for (var i = 0; i < sphere.Points.Length; i++)
        {
            Mesh.Positions[first + i] = centre + sphere.Points[i] * radius;
            Mesh.Colors![first + i] = tint;
        }
    }

    /// <summary>Each ball darkens its neighbours: it is the gaps that make them foam.</summary>
    private static IEnumerable<float> Light(IReadOnlyList<Ball> balls, int index, Sphere sphere)
    {
        const float reach = 0.35f;
        var ball = balls[index];
        var near = balls.Where((other, i) => i != index && Vector3.Distance(other.Centre, ball.Centre) < other.Radius + ball.Radius + reach).ToArray();
        return sphere.Points.Select(normal =>
        {
            var before = ball.Centre + normal * (ball.Radius + reach / 2);
            var free = near.Select(other => Vector3.Distance(before, other.Centre) - other.Radius).DefaultIfEmpty(reach).Min();
            return Math.Clamp(0.75f + 0.7f * free / reach, 0.4f, 1);
        });
    }

    private sealed record Sphere(Vector3[] Points, int[] Triangles)
    {
        /// <summary>Each round cuts every triangle of a die with twenty sides into four.</summary>
        public static Sphere Create(int rounds)
        {
            var g = (1 + MathF.Sqrt(5)) / 2;
            List<Vector3> points =
            [
                new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g),
                new(0, -1, -g), new(0, 1, -g), new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1),
            ];
            int[] triangles =
            [
                0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
                3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
            ];
            for (var round = 0; round < rounds; round++)
                triangles = [.. triangles.Chunk(3).SelectMany(Cut)];
            return new([.. points.Select(Vector3.Normalize)], triangles);

            int[] Cut(int[] corners)
            {
                var (a, b, c) = (corners[0], corners[1], corners[2]);
                var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
                return [a, ab, ca, b, bc, ab, c, ca, bc, ab, bc, ca];
            }

            int Middle(int a, int b)
            {
                var middle = Vector3.Normalize(Vector3.Normalize(points[a]) + Vector3.Normalize(points[b]));
                var known = points.FindIndex(point => Vector3.DistanceSquared(Vector3.Normalize(point), middle) < 1e-6f);
                if (known >= 0)
                    return known;
                points.Add(middle);
                return points.Count - 1;
            }
        }
    }
}
