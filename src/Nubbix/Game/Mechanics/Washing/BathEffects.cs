using System.Numerics;
using Nubbix.Effects.SoapFilm;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Particle systems of the bath. The particles are short-lived, so their meshes are low-poly.</summary>
public static class BathEffects
{
    private static readonly Mesh Bubble = Shape(Sphere.Create(2), point => 0.5f * point);

    /// <summary>A teardrop mesh: round at the bottom, pointed at the top.</summary>
    private static readonly Mesh Drop = Shape(Sphere.Create(1), point =>
    {
        var tip = Math.Max(0, point.Y);
        return 0.4f * point * new Vector3(1 - 0.8f * tip, 1 + 0.7f * tip, 1 - 0.8f * tip);
    });

    /// <summary>Bubbles that rise from the soap while it is rubbed.</summary>
    public static ParticleSystem Lather() => new()
    {
        Mesh = Bubble, Material = SoapFilm.Create(), PlaysOnStart = false, Rate = 9, Life = (1.2f, 2), Size = (0.2f, 0.55f), Speed = (1, 2.2f), Cone = 60, Radius = 0.6f,
        SizeOverLife = life => Math.Min(1, 6 * life) * Math.Min(1, 8 * (1 - life)),
    };

    public static ParticleSystem Rain() => new()
    {
        Mesh = Drop, Material = Wet(Color.Hex("8FD8FA")), PlaysOnStart = false, Capacity = 96, Rate = 120, Life = (0.35f, 0.55f), Size = (0.22f, 0.4f), Speed = 0, Radius = 1.25f,
        Gravity = new Vector3(0, -28, 0),
    };

    /// <summary>Drops from a popped bubble; the caller sets their colour.</summary>
    public static ParticleSystem Splash() => new()
    {
        Mesh = Drop, Material = Wet(Color.White), PlaysOnStart = false, Burst = 8, Life = (0.35f, 0.6f), Size = (0.12f, 0.28f), Speed = (3, 6), Cone = 120, Radius = 0.3f,
        Gravity = new Vector3(0, -12, 0), SizeOverLife = life => 1 - life,
    };

    private static Material Wet(Color color) => new(Shader.Clay) { Color = color, Gloss = 0.8f, Glow = 0.35f };

    private static Mesh Shape(Sphere ball, Func<Vector3, Vector3> shape) => new() { Positions = [.. ball.Points.Select(shape)], Normals = ball.Points, Indices = ball.Triangles };
}
