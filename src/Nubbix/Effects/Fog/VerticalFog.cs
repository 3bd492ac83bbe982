using System.Numerics;

namespace Nubbix.Effects.Fog;

/// <summary>A post effect for height fog, which thins out upwards. It reconstructs each pixel's world height from the depth buffer.</summary>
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

    /// <summary>World height at and below which the fog is densest.</summary>
    public float Bottom { init => Material.Set("_Bottom", value); }

    /// <summary>World height above which there is no fog.</summary>
    public float Top { init => Material.Set("_Top", value); }

    protected override void OnLateUpdate()
    {
        // the shader maps depth to OpenGL's -1 to 1, but the projection matrix uses 0 to 1
        var camera = Camera;
        var clipToCamera = Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f);
        if (!Matrix4x4.Invert(camera.View * camera.Projection, out var inverse))
            return;
        inverse = clipToCamera * inverse;
        Material.Set("_Matrix_Inv_VP_Y", new Vector4(inverse.M12, inverse.M22, inverse.M32, inverse.M42));
        Material.Set("_Matrix_Inv_VP_W", new Vector4(inverse.M14, inverse.M24, inverse.M34, inverse.M44));
    }
}
