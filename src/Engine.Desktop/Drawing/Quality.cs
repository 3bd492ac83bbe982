using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Rendering quality settings. Samples is the multisampling count. Each pixel's shadow averages ShadowTaps x ShadowTaps samples, ShadowStep texels apart, of a shadow
/// map ShadowSize texels wide. KeepsStills caches the image of static objects. Scale is the resolution of the 3D image relative to the UI's.
/// </summary>
public sealed record Quality(int Samples, int ShadowTaps, float ShadowStep, int ShadowSize, bool KeepsStills, float Scale)
{
    public static readonly Quality Full = new(Samples: 4, ShadowTaps: 3, ShadowStep: 2, ShadowSize: 1536, KeepsStills: false, Scale: 1);

    /// <summary>Settings for software rendering.</summary>
    public static readonly Quality Light = new(Samples: 0, ShadowTaps: 2, ShadowStep: 1.6f, ShadowSize: 768, KeepsStills: true, Scale: 0.7f);

    public static Quality For(GL gl)
    {
        var card = gl.GetStringS(StringName.Renderer);
        return SoftwareRenderers.Any(name => card.Contains(name, StringComparison.OrdinalIgnoreCase)) ? Light : Full;
    }

    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Basic Render", "Software"];
}
