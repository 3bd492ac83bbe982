using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A render target for cameras, optionally multisampled, that can be read as a texture after Finish.</summary>
internal sealed class PictureTarget(GL gl, int samples) : IDisposable
{
    private readonly RenderTarget? _multisampled = SupportedSamples(gl, samples) is > 1 and var possible ? new(gl, InternalFormat.Rgba8, hasDepth: true, possible) : null;
    private readonly RenderTarget _resolved = new(gl, InternalFormat.Rgba8, hasDepth: true);

    public int Width => _resolved.Width;
    public int Height => _resolved.Height;
    public uint Color => _resolved.Color;
    public uint Depth => _resolved.Depth;

    /// <summary>True if the camera cleared this target to an opaque colour.</summary>
    public bool IsOpaque { get; set; }

    public void Resize(int width, int height)
    {
        _multisampled?.Resize(width, height);
        _resolved.Resize(width, height);
    }

    public void Bind() => (_multisampled ?? _resolved).Bind();

    public void Finish(bool withDepth = false) => _multisampled?.ResolveTo(_resolved, withDepth);

    /// <summary>Frees the multisample buffer until the next Resize. For targets that are rarely redrawn.</summary>
    public void FreeSamples() => _multisampled?.Dispose();

    /// <summary>Swaps colour textures with another target instead of copying. Returns false if this target is multisampled.</summary>
    public bool TrySwap(RenderTarget other)
    {
        if (_multisampled is null)
            _resolved.SwapColor(other);
        return _multisampled is null;
    }

    /// <summary>Copies another target's colour and depth into this one.</summary>
    public void CopyFrom(PictureTarget other) => other._resolved.ResolveTo(_multisampled ?? _resolved, withDepth: true);

    public byte[] ReadPixels() => _resolved.ReadPixels();
    public void ReadDepths(int firstRow, int rows, Span<float> depths) => _resolved.ReadDepths(firstRow, rows, depths);

    public void Dispose()
    {
        _multisampled?.Dispose();
        _resolved.Dispose();
    }

    /// <summary>Limits the sample count to what the driver supports.</summary>
    private static int SupportedSamples(GL gl, int samples) =>
        Math.Min(samples, Math.Min(gl.GetInteger(GetPName.MaxColorTextureSamples), gl.GetInteger(GetPName.MaxDepthTextureSamples)));
}
