using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>One sphere of foam: its rest position and radius.</summary>
public readonly record struct Ball(Vector3 Centre, float Radius);

/// <summary>Many spheres batched into one mesh for a single draw call. Position, radius and colour can change every frame.</summary>
public sealed class Balls
{
    /// <summary>Radius in world units below which a sphere is drawn with fewer triangles, as it still looks round.</summary>
    private const float Small = 0.42f;

    private static readonly Sphere Fine = Sphere.Create(2), Coarse = Sphere.Create(1);

    private readonly (Sphere Sphere, int First)[] _places;

    public Balls(IReadOnlyList<Ball> balls)
    {
        _places = new (Sphere, int)[balls.Count];
        var count = 0;
        for (var i = 0; i < balls.Count; i++)
        {
            _places[i] = (balls[i].Radius < Small ? Coarse : Fine, count);
            count += _places[i].Sphere.Points.Length;
        }
        Mesh = new Mesh
        {
            Name = "Foam", Positions = new Vector3[count], Normals = [.. _places.SelectMany(place => place.Sphere.Points)], Colors = new Vector4[count],
            Occlusion = [.. Enumerable.Range(0, balls.Count).SelectMany(i => Occlusion(balls, i, _places[i].Sphere))],
            Indices = [.. _places.SelectMany(place => place.Sphere.Triangles.Select(corner => corner + place.First))],
        };
    }

    public Mesh Mesh { get; }

    /// <summary>Updates one sphere. A radius of 0 hides it.</summary>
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

    /// <summary>Per-vertex ambient occlusion from neighbouring spheres; the dark gaps make them look like foam.</summary>
    private static float[] Occlusion(IReadOnlyList<Ball> balls, int index, Sphere sphere)
    {
        const float reach = 0.35f;
        var ball = balls[index];
        var near = balls.Where((other, i) => i != index && Vector3.Distance(other.Centre, ball.Centre) < other.Radius + ball.Radius + reach).ToArray();
        var light = new float[sphere.Points.Length];
        for (var i = 0; i < light.Length; i++)
        {
            var before = ball.Centre + sphere.Points[i] * (ball.Radius + reach / 2);
            var free = reach;
            foreach (var other in near)
                free = Math.Min(free, Vector3.Distance(before, other.Centre) - other.Radius);
            light[i] = Math.Clamp(0.75f + 0.7f * free / reach, 0.4f, 1);
        }
        return light;
    }
}
