using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Speeds up software rendering by caching the image of all static objects. Each frame adds only the moving objects and their shadows. The cached image's alpha
/// channel stores each pixel's direct sunlight, which is taken away where a moving object's shadow falls.
/// </summary>
internal sealed class StillPicture(GL gl, Quality quality, ShaderLibrary shaders, ScreenPainter screen, GpuMeshes meshes) : IDisposable
{
    /// <summary>If the view or the static objects change twice within this many frames, they count as moving continuously, and the cache isn't used.</summary>
    private const int SteadyFrames = 10;

    /// <summary>The cached image. It is redrawn rarely, so it can afford multisampling.</summary>
    private readonly PictureTarget _picture = new(gl, samples: 4);

    /// <summary>A copy of the cached image with alpha 1. Each frame starts from it, so that the sunlight stored in the original's alpha isn't mistaken for opacity.</summary>
    private readonly PictureTarget _opaque = new(gl, samples: 0);
    private readonly ShadowMaps _shadows = new(gl, quality, shaders, screen, meshes);
    private readonly ShaderProgram _program = shaders.Compile("screen-vertex", "still");
    private readonly StillTiles _tiles = new();
    private int _drawn;
    private int _wanted;
    private int _steadyFrames = SteadyFrames;
    private bool _moves;

    public Stillness Stillness { get; } = new(shaders);

    /// <summary>
    /// Call once per frame. Returns whether to use the cached image. It isn't used while the view keeps changing, as rebuilding it every frame is slower than
    /// drawing without it.
    /// </summary>
    public bool IsUsable(World world, Camera camera, PictureTarget picture)
    {
        Stillness.Watch(world);
        var wanted = HashCode.Combine(camera.View * camera.Projection, camera.Layers, camera.Background, picture.Width, picture.Height, Lighting.Of(world), Stillness.Signature);
        if (wanted != _wanted)
            (_wanted, _moves, _steadyFrames) = (wanted, _steadyFrames < SteadyFrames, 0);
        else if (++_steadyFrames == SteadyFrames)
            _moves = false;
        return wanted == _drawn || !_moves;
    }

    /// <summary>Draws the cached image, rebuilding it if necessary, and then the moving objects. Adds their screen regions to <paramref name="moving"/>.</summary>
    public void Draw(World world, Camera camera, PictureTarget picture, WorldPainter painter, Patches moving)
    {
        Matrix4x4.Invert(camera.View * GlDepth.Of(WorldPainter.Projection(camera)), out var toWorld);
        if (_drawn != _wanted)
        {
            _drawn = _wanted;
            _shadows.Draw(world, painter.Lighting, Stillness.Rests);
            _picture.Resize(picture.Width, picture.Height);
            _picture.Bind();
            var background = camera.Background ?? Renderer.Nothing;
            gl.ClearColor(background.R, background.G, background.B, 0);
            gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
            painter.DrawStill(world, camera, Stillness, _shadows);
            _picture.Finish(withDepth: true);
            _picture.FreeSamples();
            _tiles.Measure(_picture, toWorld, _shadows.FromLight);

            _opaque.Resize(picture.Width, picture.Height);
            _opaque.CopyFrom(_picture);
            _opaque.Bind();
            gl.ColorMask(false, false, false, true);
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            gl.ColorMask(true, true, true, true);
        }

        picture.CopyFrom(_opaque);
        picture.Bind();
        gl.Disable(EnableCap.Blend);
        _program.Use();
        _program.Set("picture", 0, _picture.Color);
        _program.Set("depth", 3, _picture.Depth);
        _program.Set("ToWorld", toWorld);
        _program.Set("Eye", camera.Node.WorldPosition);
        painter.Apply(_program);
        foreach (var part in _tiles.ShadedBy(painter.Shadows))
            screen.Fill(part);
        painter.DrawMoving(world, camera, Stillness, moving);
    }

    public void Dispose()
    {
        _picture.Dispose();
        _opaque.Dispose();
        _shadows.Dispose();
    }
}
