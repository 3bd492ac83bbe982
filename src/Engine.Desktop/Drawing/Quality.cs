using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>How much work a picture may be. Scale is the size of the drawn world beside the interface's.</summary>
public sealed record Quality(int Samples, int ShadowTaps, float ShadowStep, int ShadowSize, bool KeepsStills, float Scale)
{
    public static readonly Quality Full = new(Samples: 4, ShadowTaps: 3, ShadowStep: 2, ShadowSize: 1536, KeepsStills: false, Scale: 1);

    /// <summary>For graphics computed by the processor.</summary>
    public static readonly Quality Light = new(Samples: 0, ShadowTaps: 2, ShadowStep: 1.6f, ShadowSize: 768, KeepsStills: true, Scale: 0.7f);

    public static Quality For(GL gl)
    {
        var card = gl.GetStringS(StringName.Renderer);
        return SoftwareCards.Any(name => card.Contains(name, StringComparison.OrdinalIgnoreCase)) ? Light : Full;
    }

    private static readonly string[] SoftwareCards = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Basic Render", "Software"];
}
