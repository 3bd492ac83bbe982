using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// Draws a game's frame: every world through its cameras, then the interface over it.
public sealed class Renderer : IDisposable
{
    private static readonly Color Nothing = Color.Hex("BEE1FA");

    private readonly GL _gl;
    private readonly Quality _quality;
    private readonly ShaderLibrary _shaders;
    private readonly ScreenPainter _screen;
    private readonly ShadowMaps _shadows;
    private readonly GpuMeshes _meshes;
    private readonly GpuTextures _textures;
    private readonly WorldPainter _worlds;
    private readonly ShaderProgram _copy;
    private readonly List<(Camera Camera, World World)> _cameras = [];
    private readonly List<World> _seen = [];

    /// The cameras of the screen draw here, one over the other, so that edges blend with what is behind them.
    private readonly PictureTarget _picture;

    internal Renderer(GL gl, Quality quality, Log log)
    {
        _gl = gl;
        _quality = quality;
        _shaders = new ShaderLibrary(gl, quality, log);
        _screen = new ScreenPainter(gl);
        _shadows = new ShadowMaps(gl, quality, _shaders, _screen);
        _meshes = new GpuMeshes(gl);
        _textures = new GpuTextures(gl, quality.Samples);
        _worlds = new WorldPainter(gl, _shaders, _shadows, _meshes, _textures);
        _copy = _shaders.Compile("screen-vertex", "copy");
        _picture = new PictureTarget(gl, quality.Samples);
    }

    /// Draws the frame into a window of this size.
    public void Draw(Game game, int windowWidth, int windowHeight)
    {
        var (x, y, width, height) = Frame.Within(windowWidth, windowHeight);
        FindCameras(game.Scenes);
        _picture.Resize((int)(width * _quality.Scale), (int)(height * _quality.Scale));
        _picture.Bind();
        Clear(Nothing);
        foreach (var world in _seen)
        {
            _worlds.Begin(world, (float)game.Clock.Time);
            foreach (var (camera, where) in _cameras)
            {
                if (where == world)
                    Draw(camera, world);
            }
        }
        _picture.Finish();

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Clear(Nothing);
        _gl.Viewport(x, y, (uint)width, (uint)height);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.Blend);
        _copy.Use();
        _copy.Set("picture", 0, _picture.Color);
        _screen.Fill();

        _meshes.EndFrame();
        _textures.EndFrame();
    }

    /// What a camera drew into a texture, top row first.
    public byte[] Read(RenderTexture texture) => _textures.Target(texture).ReadPixels();

    /// The window's content, top row first.
    public byte[] ReadScreen(int width, int height)
    {
        var (upsideDown, pixels) = (new byte[width * height * 4], new byte[width * height * 4]);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.ReadPixels<byte>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, upsideDown);
        for (var y = 0; y < height; y++)
            upsideDown.AsSpan(y * width * 4, width * 4).CopyTo(pixels.AsSpan((height - 1 - y) * width * 4));
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return pixels;
    }

    public void Dispose()
    {
        _picture.Dispose();
        _shadows.Dispose();
        _meshes.Dispose();
        _textures.Dispose();
        _screen.Dispose();
        _shaders.Dispose();
    }

    private void Draw(Camera camera, World world)
    {
        var target = camera.Target is { } texture ? _textures.Target(texture) : _picture;
        target.Bind();
        if ((camera.Background ?? (camera.Target is null ? null : Color.Clear)) is { } background)
            Clear(background);
        else
            _gl.Clear(ClearBufferMask.DepthBufferBit);
        _worlds.Draw(world, camera, isUpsideDown: camera.Target is not null);
        if (camera.Target is not null)
            target.Finish();
    }

    private void Clear(Color color)
    {
        _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    private void FindCameras(Scenes scenes)
    {
        _cameras.Clear();
        _seen.Clear();
        for (var i = 0; i < scenes.All.Count; i++)
        {
            var world = scenes.All[i].World;
            if (_seen.Contains(world))
                continue;
            _seen.Add(world);
            foreach (var camera in world.All<Camera>())
                _cameras.Add((camera, world));
        }
        _cameras.Sort(static (a, b) => a.Camera.Depth.CompareTo(b.Camera.Depth));
    }
}
