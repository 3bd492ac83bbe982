using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A picture that cameras draw, one over the other, with smooth edges, and that can then be read as a texture.</summary>
internal sealed class PictureTarget(GL gl, int samples) : IDisposable
{
    private readonly RenderTarget? _drawn = Possible(gl, samples) is > 1 and var possible ? new(gl, InternalFormat.Rgba8, hasDepth: true, possible) : null;
    private readonly RenderTarget _finished = new(gl, InternalFormat.Rgba8, hasDepth: true);

    public int Width => _finished.Width;
    public int Height => _finished.Height;
    public uint Color => _finished.Color;
    public uint Depth => _finished.Depth;

    /// <summary>Whether nothing shines through what was drawn here.</summary>
    public bool IsOpaque { get; set; }

    public void Resize(int width, int height)
    {
        _drawn?.Resize(width, height);
        _finished.Resize(width, height);
    }

    public void Bind() => (_drawn ?? _finished).Bind();

    public void Finish(bool withDepth = false) => _drawn?.ResolveTo(_finished, withDepth);

    /// <summary>For pictures that are rarely drawn: gives the samples' memory back until the next Resize.</summary>
    public void Rest() => _drawn?.Dispose();

    /// <summary>Takes another's colours and gives its own, which costs nothing. False when there are samples: they must be drawn.</summary>
    public bool TrySwap(RenderTarget other)
    {
        if (_drawn is null)
            _finished.SwapColor(other);
        return _drawn is null;
    }

    /// <summary>Begins with another picture and its depth.</summary>
    public void Take(PictureTarget other) => other._finished.ResolveTo(_drawn ?? _finished, withDepth: true);

    public byte[] ReadPixels() => _finished.ReadPixels();
    public void ReadDepths(int firstRow, int rows, Span<float> depths) => _finished.ReadDepths(firstRow, rows, depths);

    public void Dispose()
    {
        _drawn?.Dispose();
        _finished.Dispose();
    }

    /// <summary>Some drivers have fewer samples, or none.</summary>
    private static int Possible(GL gl, int samples) =>
        Math.Min(samples, Math.Min(gl.GetInteger(GetPName.MaxColorTextureSamples), gl.GetInteger(GetPName.MaxDepthTextureSamples)));
}
