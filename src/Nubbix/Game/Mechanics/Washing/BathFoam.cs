using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Builds the decorative foam along the tub's rim and down its front.</summary>
public static class BathFoam
{
    public static MeshRenderer Create()
    {
        Ball[] balls = [.. AlongRim(), .. Overflow(-1.75f, 0.95f), .. Overflow(0.55f, 0.4f), .. Overflow(2.3f, 0.7f)];
        var foam = new Balls(balls);
        for (var i = 0; i < balls.Length; i++)
            foam.Set(i, balls[i].Centre, balls[i].Radius, Color.White);
        return new MeshRenderer { Mesh = foam.Mesh, Material = new Material(Shader.Clay) { Gloss = 0.75f, Glow = 0.3f }, CastsShadow = false };
    }

    /// <summary>Foam balls along the front and sides of the rim; the back is hidden by the pet.</summary>
    private static IEnumerable<Ball> AlongRim()
    {
        const int count = 38;
        var random = new Random(7);
        for (var i = 0; i < count; i++)
        {
            var (x, z) = MathF.SinCos((i / (count - 1f) - 0.5f) * 1.2f * MathF.PI);
            yield return new Ball(new Vector3(3.25f * x, random.Range(1.78f, 2), 2.95f * z), random.Range(0.34f, 0.54f));
        }
    }

    /// <summary>A streak of foam down the tub's front, wide at the rim and narrowing downwards.</summary>
    private static IEnumerable<Ball> Overflow(float x, float length)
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
