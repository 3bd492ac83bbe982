/*
 * Makes a star effect in two steps: Emitter configures the particles, and Template puts them on a
 * node with their image.
 */
namespace Nubbix.UI;

/// <summary>A particle effect of small stars that fly outwards and shrink.</summary>
public static class Sparkles
{
    /// <summary>
    /// The owner must start it. Stars keep 0.75 of their size at half their life.
    /// </summary>
    public static ParticleSystem Emitter(Color color, float duration = 0, float radius = 6) => new()
    {
        PlaysOnStart = false, Duration = duration, Rate = 40, Life = (0.3f, 0.6f), Speed = (90, 240), Drag = 2, Size = (14, 26), Cone = 180, Radius = radius,
        Angle = (0, 360), Spin = (-180, 180), Color = color,
        SizeOverLife = part => 1 - part * part,
    };

    public static RectNode Template(ParticleSystem particles) => new("Sparkles", particles, new ParticleImage { Picture = "pictures/icons/star" });
}
