using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>What swims along the tub's rim, and what has run over it.</summary>
public static class BathFoam
{
    public static MeshRenderer Create()
    {
        Ball[] balls = [.. Swimming(), .. RunOver(-1.75f, 0.95f), .. RunOver(0.55f, 0.4f), .. RunOver(2.3f, 0.7f)];
        var foam = new Balls(balls);
        for (var i = 0; i < balls.Length; i++)
            foam.Set(i, balls[i].Centre, balls[i].Radius, Color.White);
        return new MeshRenderer { Mesh = foam.Mesh, Material = new Material(Shader.Clay) { Gloss = 0.75f, Glow = 0.3f }, CastsShadow = false };
    }

    /// <summary>In front and at the sides; the rest lies behind the pet.</summary>
    private static IEnumerable<Ball> Swimming()
    {
        const int count = 38;
        var random = new Random(7);
        for (var i = 0; i < count; i++)
        {
            var (x, z) = MathF.SinCos((i / (count - 1f) - 0.5f) * 1.2f * MathF.PI);
            yield return new Ball(new Vector3(3.25f * x, random.Range(1.78f, 2), 2.95f * z), random.Range(0.34f, 0.54f));
        }
    }

    /// <summary>Wide at the rim, and smaller and smaller on its way down.</summary>
    private static IEnumerable<Ball> RunOver(float x, float length)
    {
        const int count = 22;
        var random = new Random(8);
        for (var i = 0; i < count; i++)
        {
            var down = i / (count - 1f);
            var beside = x + random.Range(-0.57f, 0.57f) * (1 - 0.75f * down);
            var front = 3.66f * MathF.Sqrt(1 - beside * beside / (3.9f * 3.9f));
            yield return new Ball(new Vector3(beside, 1.95f - down * length, front - 0.25f * down), random.Range(0.27f, 0.33f) - 0.15f * down);
        }
    }
}
