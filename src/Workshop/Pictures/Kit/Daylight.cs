using System.Numerics;

namespace Workshop.Pictures.Kit;

/// <summary>The clay shading of the pet's room, so that baked pictures match the 3D models. x is right, y is up, z is towards the camera.</summary>
public static class Daylight
{
    public static readonly Vector3 ToLight = Vector3.Normalize(new Vector3(0.45f, 0.9f, 0.75f));

    private static readonly Vector3 Direct = Linear(new(1, 0.975f, 0.93f)) * 1.15f;
    private static readonly Vector3 Sky = Linear(new(0.805f, 0.861f, 0.977f)) * 0.55f;
    private static readonly Vector3 Ground = Linear(new(0.929f, 0.793f, 0.762f)) * 0.55f;

    /// <summary>Returns the colour in which a lit surface appears to the camera.</summary>
    /// <param name="colour">The surface colour in sRGB. The result is in sRGB too.</param>
    /// <param name="gloss">Glossiness from matt (0) to wet (1).</param>
    /// <param name="normal">The surface normal.</param>
    /// <param name="open">How much sky light reaches the surface, from 0 to 1.</param>
    /// <param name="lit">How much sunlight reaches the surface, from 0 to 1.</param>
    public static Vector3 On(Vector3 colour, float gloss, Vector3 normal, float open = 1, float lit = 1)
    {
        var own = Linear(colour);
        var towards = Vector3.Dot(normal, ToLight);
        var ambient = Vector3.Lerp(Ground, Sky, normal.Y * 0.5f + 0.5f) * open * open;
        var direct = Direct * Math.Max((towards + 0.35f) / 1.35f, 0) * float.Lerp(0.25f, 1, lit) * float.Lerp(open, 1, 0.6f);
        var through = own * own * new Vector3(1, 0.45f, 0.4f) * MathF.Pow(1 - Math.Abs(towards), 2) * 0.35f;
        var rim = Vector3.Lerp(own, Vector3.One, 0.55f) * MathF.Pow(1 - Math.Max(normal.Z, 0), 3.2f) * 0.32f * (normal.Y * 0.4f + 0.6f);
        var shine = Math.Max(Vector3.Dot(normal, Vector3.Normalize(ToLight + Vector3.UnitZ)), 0);
        var highlight = new Vector3(gloss * (MathF.Pow(shine, 70) * lit + MathF.Pow(shine, 9) * 0.06f));

        var light = own * (ambient + direct) + through + rim + highlight;
        var film = light * (2.2f * light + new Vector3(0.05f)) / (light * (1.95f * light + new Vector3(0.6f)) + new Vector3(0.12f));
        film = Vector3.Lerp(new Vector3(Vector3.Dot(film, new(0.3f, 0.6f, 0.1f))), film, 1.07f);
        return Power(Vector3.Clamp(film, Vector3.Zero, Vector3.One), 1 / 2.2f);
    }

    /// <summary>Inverts the shading: finds the surface colour that appears as the given colour when facing the camera.</summary>
    public static Vector3 AlbedoFor(Vector3 seen)
    {
        var clay = seen;
        for (var round = 0; round < 16; round++)
            clay = Vector3.Clamp(clay * seen / Vector3.Max(On(clay, 0, Vector3.UnitZ), new Vector3(0.01f)), new Vector3(0.02f), Vector3.One);
        return clay;
    }

    private static Vector3 Linear(Vector3 colour) => Power(colour, 2.2f);

    private static Vector3 Power(Vector3 v, float exponent) => new(MathF.Pow(v.X, exponent), MathF.Pow(v.Y, exponent), MathF.Pow(v.Z, exponent));
}
