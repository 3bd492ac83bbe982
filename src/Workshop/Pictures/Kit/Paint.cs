using System.Numerics;
using System.Runtime.InteropServices;
using Nubbix.Game.Vivarok.Customization;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>Runs the game's skin or iris shader code on the CPU. The shader gets each position as (position - Middle) / Unit.</summary>
public sealed record Paint(string Code, Vector2 Middle, float Unit, params IReadOnlyList<(string Name, string Hex)> Colours)
{
    /// <summary>The width in pixels of a temporary image. Skia runs shaders only on pixels, so each point to be coloured becomes one pixel of that image.</summary>
    private const int Row = 1024;

    public static Paint Skin(SkinPaint skin) =>
        new(skin.Code, default, 1, ("Body", skin.Body), ("Belly", skin.Belly), ("Tips", skin.Tips), ("Cheeks", skin.Cheeks));

    public static Paint Iris(EyePaint eye, Vector3 middle) => new(eye.Code, new Vector2(middle.X, middle.Y), 0.5f);

    /// <summary>Runs the shader for many points at once, given each point's position on the model and its vertex colour.</summary>
    internal Vector4[] On(Vector2[] places, Vector4[] masks)
    {
        using var program = SKRuntimeEffect.CreateShader($$"""
            uniform shader places;
            uniform shader masks;

            {{Code}}

            vec4 main(vec2 point)
            {
                vec3 color = vec3(0.0);
                float gloss = 0.0;
                float glow = 0.0;
                paint(places.eval(point).xy, masks.eval(point), 0.0, color, gloss, glow);
                vec3 mouth = vec3(0.48, 0.12, 0.27);
                return vec4(mix(mouth, color, smoothstep(0.38, 0.62, masks.eval(point).a)), 1.0);
            }
            """, out var errors);
        if (program is null)
            throw new InvalidOperationException(errors);

        var info = new SKImageInfo(Row, places.Length / Row + 1, SKColorType.RgbaF32, SKAlphaType.Unpremul);
        using var placesImage = ImageOf([.. places.Select(place => new Vector4((place - Middle) / Unit, 0, 1))]);
        using var masksImage = ImageOf(masks);
        using var children = new SKRuntimeEffectChildren(program) { ["places"] = placesImage.ToRawShader(), ["masks"] = masksImage.ToRawShader() };
        using var colours = new SKRuntimeEffectUniforms(program);
        foreach (var (name, hex) in Colours)
        {
            SKColorF colour = SKColor.Parse(hex);
            colours[name] = new[] { colour.Red, colour.Green, colour.Blue };
        }
        using var shader = program.ToShader(colours, children);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        using var surface = SKSurface.Create(info with { AlphaType = SKAlphaType.Premul });
        surface.Canvas.DrawPaint(paint);
        return MemoryMarshal.Cast<byte, Vector4>(surface.PeekPixels().GetPixelSpan())[..places.Length].ToArray();

        SKImage ImageOf(Vector4[] points)
        {
            Array.Resize(ref points, info.Width * info.Height);
            return SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes(points.AsSpan()));
        }
    }
}
