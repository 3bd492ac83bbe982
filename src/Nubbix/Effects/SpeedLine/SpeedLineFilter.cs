namespace Nubbix.Effects.SpeedLine;

/// <summary>A post effect that draws flickering radial speed lines.</summary>
public sealed class SpeedLineFilter : SimpleFilter
{
    private static readonly Shader Lines = new("speed-lines", """
        uniform vec4 _Colour;

        float noise(float x) { return fract(sin(x * 127.1) * 43758.5453); }

        void paint(inout vec4 color)
        {
            vec2 from = (uv - 0.5) * vec2(0.5625, 1.0);
            float ray = floor((atan(from.y, from.x) / 6.2831853 + 0.5) * 90.0);
            float along = (atan(from.y, from.x) / 6.2831853 + 0.5) * 90.0 - ray;
            float start = 0.16 + 0.25 * noise(ray + 90.0 * floor(seconds * 11.0));
            float width = 1.0 - smoothstep(0.25, 0.5, abs(along - 0.5));
            float line = width * smoothstep(start, start + 0.2, length(from)) * step(0.3, noise(ray + 7.0));
            color.rgb = mix(color.rgb, _Colour.rgb, line * _Colour.a);
        }
        """);

    public SpeedLineFilter() : base(Lines) => SetColor(Color.White.WithAlpha(0.85f));

    public void SetColor(Color color) => Material.Set("_Colour", color);
}
