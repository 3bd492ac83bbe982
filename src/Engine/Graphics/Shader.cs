namespace Engine;

/// <summary>
/// A GLSL snippet that is inserted into the renderer's shader programs. A material's values are passed as uniforms of the same name
/// (float, vec2, vec3, vec4 or sampler2D), which the snippet declares. Colours are sRGB; lighting is applied afterwards.
/// 
/// On a mesh the code defines `void surface(inout Surface s)`. It may change
///   s.color (rgb, a = opacity), s.gloss (0 to 1), s.glow (0 = lit, 1 = unlit), s.normal (world)
/// and read vertexColor (as in the mesh: a colour or a mask), uv, restPosition (mesh space), worldPosition, seconds.
/// 
/// On a UI quad and in a post pass it defines `void paint(inout vec4 color)` (premultiplied). It may change the colour and read
///   seconds, and the sampler2D picture: the quad's texture, or the image so far; texture(picture, uv) is the current pixel
///   on a quad: the vec4 `tint` (its vertex colour), and the vec2 `behind` (the pixel's screen position, 0 to 1, y upwards)
///   in a post pass: the sampler2D depth (0 = near)
/// </summary>
public sealed record Shader(string Name, string Code = "")
{
    public static readonly Shader Clay = new("clay");

    /// <summary>Draws the texture "_MainTex" unlit in the world, multiplied by the vertex colour and alpha.</summary>
    public static readonly Shader Sprite = new("sprite", """
        uniform sampler2D _MainTex;

        void surface(inout Surface s)
        {
            vec4 picture = texture(_MainTex, uv);
            s.color = vec4(s.color.rgb * picture.rgb / max(picture.a, 0.001), s.color.a * vertexColor.a * picture.a);
            s.glow = 1.0;
        }
        """);

    /// <summary>Blends the texture "_MainTex" over the mesh's colour by its alpha. Material.Tile sets its tiling.</summary>
    public static readonly Shader Print = new("print", """
        uniform sampler2D _MainTex;
        uniform vec4 _Tiling;

        void surface(inout Surface s)
        {
            vec4 print = texture(_MainTex, uv * _Tiling.xy + _Tiling.zw);
            s.color.rgb = s.color.rgb * (1.0 - print.a) + print.rgb;
        }
        """);

    /// <summary>Rounds the corners of a UI quad that shows a whole texture; "_Shape" is its width, height and radius.</summary>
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

    /// <summary>Fills a UI quad with the image behind it, blurred by "_Size" UI units and tinted with "_Color". Below a size of 1 it fades out.</summary>
    public static readonly Shader Backdrop = new("backdrop", """
        uniform vec4 _Color;
        uniform float _Size;

        void paint(inout vec4 color)
        {
            color = vec4(texture(picture, behind).rgb * _Color.rgb, 1) * tint.a * clamp(_Size, 0.0, 1.0);
        }
        """);
}
