using System.Numerics;

namespace Engine.Desktop;

/// <summary>A world's lighting in linear colour space, for the shaders.</summary>
internal readonly record struct Lighting(Vector3 Center, Vector3 ToLight, float Reach, Vector3 Direct, Vector3 Sky, Vector3 Ground)
{
    private static readonly Light Default = new();

    /// <summary>Reads the world's light, or uses the default light if it has none.</summary>
    public static Lighting Of(World world)
    {
        var (light, center, direction) = (Default, Vector3.Zero, Vector3.Transform(Vector3.UnitZ, Light.FromAboveFront));
        foreach (var found in world.All<Light>())
            (light, center, direction) = (found, found.Node.WorldPosition, found.Node.Forward);
        return new(center, -direction, light.Reach, Linear(light.Color) * light.Strength, Linear(light.Sky) * light.Ambient, Linear(light.Ground) * light.Ambient);
    }

    public void Apply(ShaderProgram program)
    {
        program.Set("ToLight", ToLight);
        program.Set("LightColor", Direct);
        program.Set("SkyColor", Sky);
        program.Set("GroundColor", Ground);
    }

    private static Vector3 Linear(Color color) => new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));
}
