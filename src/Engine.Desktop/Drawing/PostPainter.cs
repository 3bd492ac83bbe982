using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Applies a camera's post-processing passes to its render target.</summary>
internal sealed class PostPainter(GL gl, ShaderLibrary shaders, GpuTextures textures, ScreenPainter screen) : IDisposable
{
    private readonly RenderTarget _result = new(gl, InternalFormat.Rgba8, hasDepth: false);
    private readonly ShaderProgram _copy = shaders.Compile("screen-vertex", "copy");

    public void Draw(Camera camera, PictureTarget picture, float seconds)
    {
        foreach (var pass in camera.PostPasses)
        {
            if (!pass.IsOn)
                continue;
            var program = shaders.Pass(pass.Material.Shader);
            program.Use();
            program.Set("seconds", seconds);
            program.Set(pass.Material, textures);
            Draw(program, picture);
        }
    }

    /// <summary>Runs a shader over the image and writes the result back, optionally only within the given regions.</summary>
    public void Draw(ShaderProgram program, PictureTarget picture, Patches? parts = null)
    {
        // copying the processed regions back takes about a third of the pass's time, so above 70% coverage it is cheaper to process the whole image and swap textures
        var isWhole = parts is null || parts.Share > 0.7f;
        var where = isWhole ? [Bounds.Everything] : parts!.Boxes;
        picture.Finish(withDepth: true);
        _result.Resize(picture.Width, picture.Height);
        _result.Bind();
        gl.Disable(EnableCap.Blend);
        program.Use();
        program.Set("picture", 0, picture.Color);
        program.Set("depth", 1, picture.Depth);
        screen.Fill(where, picture.Width, picture.Height);
        if (isWhole && picture.TrySwap(_result))
            return;

        picture.Bind();
        _copy.Use();
        _copy.Set("picture", 0, _result.Color);
        screen.Fill(where, picture.Width, picture.Height);
    }

    public void Dispose() => _result.Dispose();
}
