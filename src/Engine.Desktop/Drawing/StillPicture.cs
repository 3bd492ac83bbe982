using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// For graphics computed by the processor: keeps the picture of everything that stands still behind the pet,
/// and only lays the shadows of what moves over it. The picture's alpha says how much sunlight there is to take away.
/// </summary>
internal sealed class StillPicture(GL gl, Quality quality, ShaderLibrary shaders, ScreenPainter screen, GpuMeshes meshes) : IDisposable
{
    /// <summary>Two changes that are closer than this are one movement.</summary>
    private const int SteadyFrames = 10;

    /// <summary>It is drawn so rarely that it can have the smoothest edges.</summary>
    private readonly PictureTarget _picture = new(gl, samples: 4);

    /// <summary>What each frame begins with. Where no shadow is laid over it, the sunlight would be taken for how much of the picture there is.</summary>
    private readonly PictureTarget _opaque = new(gl, samples: 0);
    private readonly ShadowMaps _shadows = new(gl, quality, shaders, screen, meshes);
    private readonly ShaderProgram _program = shaders.Compile("screen-vertex", "still");
    private readonly StillTiles _tiles = new();
    private int _drawn;
    private int _wanted;
    private int _steadyFrames = SteadyFrames;
    private bool _moves;

    public Stillness Stillness { get; } = new(shaders);

    /// <summary>Once a frame. False while the view keeps changing: a picture that serves for one frame costs more than it saves.</summary>
    public bool Serves(World world, Camera camera, PictureTarget picture)
    {
        Stillness.Watch(world);
        var wanted = HashCode.Combine(camera.View * camera.Projection, camera.Layers, camera.Background, picture.Width, picture.Height, Lighting.Of(world), Stillness.Signature);
        if (wanted != _wanted)
            (_wanted, _moves, _steadyFrames) = (wanted, _steadyFrames < SteadyFrames, 0);
        else if (++_steadyFrames == SteadyFrames)
            _moves = false;
        return wanted == _drawn || !_moves;
    }

    /// <summary>Adds where in the picture something moves.</summary>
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
            _picture.Rest();
            _tiles.Measure(_picture, toWorld, _shadows.FromLight);

            _opaque.Resize(picture.Width, picture.Height);
            _opaque.Take(_picture);
            _opaque.Bind();
            gl.ColorMask(false, false, false, true);
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            gl.ColorMask(true, true, true, true);
        }

        picture.Take(_opaque);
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
