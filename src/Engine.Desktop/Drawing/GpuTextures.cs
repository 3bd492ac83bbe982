using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The cache of GPU textures and render targets. Unused ones are evicted after a while.</summary>
internal sealed class GpuTextures(GL gl, int samples) : IDisposable
{
    private readonly GpuCache<Texture, Copy> _copies = new();
    private readonly GpuCache<RenderTexture, PictureTarget> _targets = new();
    private readonly Texture _white = new(1, 1, [255, 255, 255, 255]);

    /// <summary>Returns the OpenGL texture ID. Null gives a white texture, so that only the vertex colour shows.</summary>
    public uint Get(Texture? texture)
    {
        if (texture is RenderTexture target)
            return Target(target).Color;
        if (texture?.Pixels is null)
            texture = _white;
        var copy = _copies.Get(texture, this, static (picture, textures) => new Copy(textures.Graphics, picture, isSoftware: textures.Samples == 0));
        copy.Update(texture);
        return copy.Id;
    }

    public PictureTarget Target(RenderTexture texture)
    {
        var target = _targets.Get(texture, this, static (_, textures) => new PictureTarget(textures.Graphics, textures.Samples));
        target.Resize(texture.Width, texture.Height);
        return target;
    }

    public void EndFrame(double time, bool isNewScene)
    {
        _copies.EndFrame(time, isNewScene);
        _targets.EndFrame(time, isNewScene);
    }

    public void Dispose()
    {
        _copies.Dispose();
        _targets.Dispose();
    }

    private GL Graphics => gl;
    private int Samples => samples;

    /// <summary>An uploaded texture with mipmaps. Trilinear filtering is off for software rendering, where it doubles the texture reads.</summary>
    private sealed class Copy : IDisposable
    {
        private readonly GL _gl;
        private int _version;

        public Copy(GL gl, Texture texture, bool isSoftware)
        {
            (_gl, Id, _version) = (gl, gl.GenTexture(), texture.Version);
            gl.BindTexture(TextureTarget.Texture2D, Id);
            gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, texture.Pixels);
            gl.GenerateMipmap(TextureTarget.Texture2D);
            // Creating mipmaps ends the current render pass. The software renderer keeps the buffers of all passes that are queued at the same time, up to 64 of them,
            // so wait for this one. Otherwise memory grows with every scene change.
            if (isSoftware)
                gl.Finish();
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)(isSoftware ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear));
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        }

        public uint Id { get; }

        /// <summary>Uploads the pixels again if they have changed. Mipmapping is then turned off, as regenerating mipmaps for every video frame costs too much.</summary>
        public void Update(Texture texture)
        {
            if (_version == texture.Version)
                return;
            _version = texture.Version;
            _gl.BindTexture(TextureTarget.Texture2D, Id);
            _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
            _gl.TexSubImage2D<byte>(TextureTarget.Texture2D, 0, 0, 0, (uint)texture.Width, (uint)texture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, texture.Pixels);
        }

        public void Dispose() => _gl.DeleteTexture(Id);
    }
}
