using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Vivarok.View;

/// <summary>Creates the iris material for an eye paint.</summary>
public static class EyeMaterial
{
    public static Func<Material> For(EyePaint paint)
    {
        var shader = new Shader($"eyes-{paint.Name}", $$"""
            {{paint.Code}}

            void surface(inout Surface s)
            {
                // models are mirrored in x when loaded; an iris is one unit wide
                vec2 at = vec2(-restPosition.x, restPosition.y) / 0.5;
                paint(at, vertexColor, seconds, s.color.rgb, s.gloss, s.glow);
            }
            """);
        return () => new Material(shader) { Gloss = 0.9f };
    }
}
