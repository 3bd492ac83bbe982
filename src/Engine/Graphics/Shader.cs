namespace Engine;

/// <summary>
/// GLSL of a game's own, put into the renderer's programs. A material's values reach it as uniforms of the same name
/// (float, vec2, vec3, vec4 or sampler2D), declared by the code itself. Colours are as people pick them; light is added afterwards.
/// 
/// On a mesh the code defines `void surface(inout Surface s)`. It may change
///   s.color (rgb, a = opacity), s.gloss (0 to 1), s.glow (0 = lit, 1 = the colour itself), s.normal (world)
/// and read vertexColor (as in the mesh: a colour or a mask), uv, restPosition (mesh space), worldPosition, seconds.
/// 
/// On an interface quad and in a post pass it defines `void paint(inout vec4 color)` (premultiplied). It may change the colour and read
///   seconds, and the sampler2D picture: the quad's texture, or the picture so far; texture(picture, uv) is this spot
///   on a quad: behind, the place on the screen (0 to 1, upwards)
///   in a post pass: the sampler2D depth (0 = near)
/// </summary>
public sealed record Shader(string Name, string Code = "")
{
    public static readonly Shader Clay = new("clay");

    /// <summary>A picture in the world, "_MainTex", without light; the vertex colour tints and fades it.</summary>
    public static readonly Shader Sprite = new("sprite", """
        uniform sampler2D _MainTex;

        void surface(inout Surface s)
        {
            vec4 picture = texture(_MainTex, uv);
            s.color = vec4(s.color.rgb * picture.rgb / max(picture.a, 0.001), s.color.a * vertexColor.a * picture.a);
            s.glow = 1.0;
        }
        """);

    /// <summary>Clay with "_MainTex" printed on it, which shows the clay where it is clear. Material.Tile lays it.</summary>
    public static readonly Shader Print = new("print", """
        uniform sampler2D _MainTex;
        uniform vec4 _Tiling;

        void surface(inout Surface s)
        {
            vec4 print = texture(_MainTex, uv * _Tiling.xy + _Tiling.zw);
            s.color.rgb = s.color.rgb * (1.0 - print.a) + print.rgb;
        }
        """);

    /// <summary>For an interface quad: cuts a whole picture to round corners; "_Shape" is its width, height and radius.</summary>
    internal static readonly Shader RoundCorners = new("round corners", """
        uniform vec3 _Shape;

        void paint(inout vec4 color)
        {
            vec2 middle = _Shape.xy / 2.0;
            vec2 corner = abs(uv * _Shape.xy - middle) - middle + _Shape.z;
            float beyond = length(max(corner, 0.0)) - _Shape.z;
            color *= clamp(0.5 - beyond / max(fwidth(beyond), 0.0001), 0.0, 1.0);
        }
        """);

    /// <summary>For an interface quad: what lies behind it, blurred by "_Size" (0 = not at all), tinted with "_Color".</summary>
    public static readonly Shader Backdrop = new("backdrop", """
        uniform vec4 _Color;
        uniform float _Size;

        void paint(inout vec4 color)
        {
            color = vec4(texture(picture, behind).rgb * _Color.rgb, 1) * tint.a * clamp(_Size, 0.0, 1.0);
        }
        """);
}
