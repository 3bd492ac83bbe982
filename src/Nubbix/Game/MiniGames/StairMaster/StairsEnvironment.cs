using Nubbix.Effects.Fog;
using Nubbix.Effects.SpeedLine;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Applies a colour scheme to the stairs, crystals, fog and speed lines.</summary>
public sealed class StairsEnvironment(Camera camera, FogFilter fog, SpeedLineFilter lines, Tweens tweens)
{
    /// <summary>The stair shader. The red channel of the vertex colour selects the icing colour (1) or the biscuit colour (0).</summary>
    private static readonly Shader Icing = new("icing", """
        uniform vec4 _Biscuit, _Icing;

        void surface(inout Surface s)
        {
            float icing = smoothstep(0.4, 0.6, vertexColor.r);
            s.color.rgb = mix(_Biscuit.rgb, _Icing.rgb, icing);
            s.glow = 0.07 * icing;
        }
        """);

    private Color _biscuit;

    /// <summary>Shared by all stairs, so that they change colour together.</summary>
    public Material StairMaterial { get; } = Iced();

    /// <summary>Shared by all crystals.</summary>
    public Material PeakMaterial { get; } = new(Shader.Clay) { Gloss = 0.9f };

    public void SetEnvironmentColor(ColorData colors, float seconds)
    {
        tweens.Kill(this);
        tweens.To(this, _biscuit, colors.StairColor, seconds, SetStairColor);
        tweens.To(this, camera.Background ?? colors.FogColor, colors.FogColor, seconds, air => camera.Background = air);
        tweens.To(this, PeakMaterial.Color, colors.PeakColor, seconds, crystal => PeakMaterial.Color = crystal);
        fog.SetColor(colors.FogColor, seconds);
        lines.SetColor(colors.ColorComboEffect);
    }

    private void SetStairColor(Color color) => StairMaterial.Set("_Biscuit", _biscuit = color);

    private static Material Iced()
    {
        var material = new Material(Icing) { Gloss = 0.5f };
        material.Set("_Icing", Color.Hex("FFEFE4"));
        return material;
    }
}
