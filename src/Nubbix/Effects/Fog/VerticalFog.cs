using System.Numerics;

namespace Nubbix.Effects.Fog;

/// <summary>A haze that lies on the ground and thins out upwards. It finds the height of each point from its depth.</summary>
public sealed class VerticalFog : SimpleFilter
{
    private static readonly Shader Haze = new("vertical-fog", """
        uniform vec4 _Matrix_Inv_VP_Y, _Matrix_Inv_VP_W;
        uniform vec4 _Color;
        uniform float _Bottom, _Top;

        void paint(inout vec4 color)
        {
            vec4 clip = vec4(vec3(uv, texture(depth, uv).r) * 2.0 - 1.0, 1.0);
            float height = dot(clip, _Matrix_Inv_VP_Y) / dot(clip, _Matrix_Inv_VP_W);
            color.rgb = mix(color.rgb, _Color.rgb, _Color.a * (1.0 - smoothstep(_Bottom, _Top, height)));
        }
        """);

    public VerticalFog() : base(Haze)
    {
        Color = Color.Hex("F4E4FFB0");
        (Bottom, Top) = (0, 4);
    }

    public Color Color { init => Material.Set("_Color", value); }

    /// <summary>Thickest here and below.</summary>
    public float Bottom { init => Material.Set("_Bottom", value); }

    /// <summary>Gone from here on.</summary>
    public float Top { init => Material.Set("_Top", value); }

    protected override void OnLateUpdate()
    {
        // the depth buffer's 0 to 1 becomes -1 to 1 in the shader, as everywhere in OpenGL
        var camera = Camera;
        var clipToCamera = Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f);
        if (!Matrix4x4.Invert(camera.View * camera.Projection, out var inverse))
            return;
        inverse = clipToCamera * inverse;
        Material.Set("_Matrix_Inv_VP_Y", new Vector4(inverse.M12, inverse.M22, inverse.M32, inverse.M42));
        Material.Set("_Matrix_Inv_VP_W", new Vector4(inverse.M14, inverse.M24, inverse.M34, inverse.M44));
    }
}
