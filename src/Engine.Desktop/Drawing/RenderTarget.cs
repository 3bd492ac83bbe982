using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A framebuffer with a colour texture, a depth texture, or both. A multisampled one must be resolved before it can be read.</summary>
internal sealed class RenderTarget(GL gl, InternalFormat? color, bool hasDepth, int samples = 0) : IDisposable
{
    public uint Framebuffer { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public uint Color { get; private set; }
    public uint Depth { get; private set; }

    public void Resize(int width, int height)
    {
        // a downscaled size of a tiny window may round to zero
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if ((Width, Height) == (width, height))
            return;
        Dispose();
        (Width, Height) = (width, height);
        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        if (color is { } format)
            Color = Attach(format, FramebufferAttachment.ColorAttachment0);
        else
            gl.DrawBuffer(DrawBufferMode.None);
        if (hasDepth)
            Depth = Attach(InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment);
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"The graphics driver can't create a framebuffer of {width} x {height}: {status}");
    }

    public void Bind()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Swaps colour textures with a target of the same size and format.</summary>
    public void SwapColor(RenderTarget other)
    {
        (Color, other.Color) = (other.Color, Color);
        foreach (var target in (ReadOnlySpan<RenderTarget>)[this, other])
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.Framebuffer);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, target.Color, 0);
        }
    }

    /// <summary>Copies into another target of the same size, resolving any multisampling.</summary>
    public void ResolveTo(RenderTarget other, bool withDepth)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other.Framebuffer);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height,
            ClearBufferMask.ColorBufferBit | (withDepth ? ClearBufferMask.DepthBufferBit : 0), BlitFramebufferFilter.Nearest);
    }

    /// <summary>Copies the window's image, scaled to this target's size.</summary>
    public void TakeFromWindow(Frame frame)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, Framebuffer);
        gl.BlitFramebuffer(frame.X, frame.Y, frame.X + frame.Width, frame.Y + frame.Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    public byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        gl.ReadPixels<byte>(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    public void ReadDepths(int firstRow, int rows, Span<float> depths)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        gl.ReadPixels(0, firstRow, (uint)Width, (uint)rows, PixelFormat.DepthComponent, PixelType.Float, depths);
    }

    public void Dispose()
    {
        if (Framebuffer == 0)
            return;
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteTexture(Color);
        gl.DeleteTexture(Depth);
        (Framebuffer, Color, Depth, Width, Height) = (0, 0, 0, 0, 0);
    }

    private unsafe uint Attach(InternalFormat format, FramebufferAttachment place)
    {
        var texture = gl.GenTexture();
        if (samples > 0)
        {
            gl.BindTexture(TextureTarget.Texture2DMultisample, texture);
            gl.TexImage2DMultisample(TextureTarget.Texture2DMultisample, (uint)samples, format, (uint)Width, (uint)Height, true);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2DMultisample, texture, 0);
            return texture;
        }
        var isDepth = place == FramebufferAttachment.DepthAttachment;
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)Width, (uint)Height, 0, isDepth ? PixelFormat.DepthComponent : PixelFormat.Rgba, PixelType.Float, null);
        var filter = (int)(isDepth ? GLEnum.Nearest : GLEnum.Linear);
        Parameter(TextureParameterName.TextureMinFilter, filter);
        Parameter(TextureParameterName.TextureMagFilter, filter);
        Parameter(TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        Parameter(TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, texture, 0);
        return texture;

        void Parameter(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2D, name, value);
    }
}
