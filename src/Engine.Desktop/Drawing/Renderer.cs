using System.Numerics;
using Silk.NET.OpenGL;
using Rectangle = System.Drawing.Rectangle;

namespace Engine.Desktop;

/// <summary>Renders a game's frame: every world through its cameras, then the UI on top.</summary>
public sealed class Renderer : IDisposable
{
    /// <summary>The colour shown where no camera has drawn anything.</summary>
    internal static readonly Color Nothing = Color.Hex("BEE1FA");

    private const float BarBlur = 280;

    private readonly GL _gl;
    private readonly Quality _quality;
    private readonly ShaderLibrary _shaders;
    private readonly ScreenPainter _screen;
    private readonly ShadowMaps _shadows;
    private readonly GpuMeshes _meshes;
    private readonly GpuTextures _textures;
    private readonly WorldPainter _worlds;
    private readonly StillPicture? _still;
    private readonly PostPainter _post;
    private readonly Backdrops _backdrops;
    private readonly Backdrops _barBackdrops;
    private readonly CanvasPainter _canvas;
    private readonly ShaderProgram _copy;
    private readonly ShaderProgram _bars;
    private readonly ShaderProgram? _smooth;

    /// <summary>The target shared by all cameras that render to the screen, so that each camera's anti-aliased edges blend with what was drawn before it.</summary>
    private readonly PictureTarget _picture;

    /// <summary>Used instead of the default framebuffer in offscreen mode, where the default one isn't resized with the window.</summary>
    private readonly RenderTarget? _offscreen;

    private readonly List<View> _views = [];

    /// <summary>The regions of the image being rendered that still need anti-aliasing.</summary>
    private readonly Patches _aliased = new();
    private IReadOnlyList<Scene> _scenes = [];
    private readonly DrawList _interface = new();

    internal Renderer(GL gl, Quality quality, Log log, bool hasWindow)
    {
        _gl = gl;
        _quality = quality;
        _shaders = new ShaderLibrary(gl, quality, log);
        _screen = new ScreenPainter(gl, _shaders);
        _meshes = new GpuMeshes(gl);
        _shadows = new ShadowMaps(gl, quality, _shaders, _screen, _meshes);
        _textures = new GpuTextures(gl, quality.Samples);
        _worlds = new WorldPainter(gl, _shaders, _shadows, _meshes, _textures);
        _still = quality.KeepsStills ? new StillPicture(gl, quality, _shaders, _screen, _meshes) : null;
        _post = new PostPainter(gl, _shaders, _textures, _screen);
        _backdrops = new Backdrops(gl, _screen, reduction: 4);
        _barBackdrops = new Backdrops(gl, _screen, reduction: 16);
        _canvas = new CanvasPainter(gl, _shaders, _textures, _backdrops);
        _copy = _shaders.Compile("screen-vertex", "copy");
        _bars = _shaders.Compile("screen-vertex", "bars");
        _smooth = quality.Samples > 0 ? null : _shaders.Compile("screen-vertex", "smooth");
        _picture = new PictureTarget(gl, quality.Samples);
        _offscreen = hasWindow ? null : new RenderTarget(gl, InternalFormat.Rgba8, hasDepth: false);
    }

    private readonly record struct View(Camera Camera, World World, int Place)
    {
        /// <summary>True if the camera renders to the screen, or if it has a background colour and renders to a screen-sized texture for the UI.</summary>
        public bool FillsScreen => Camera is { Target: null } or { Target.FollowsScreen: true, Background: not null };
    }

    /// <summary>Renders the frame into a window of the given size in pixels.</summary>
    public void Draw(Game game, int windowWidth, int windowHeight)
    {
        _offscreen?.Resize(windowWidth, windowHeight);
        var frame = Frame.Within(windowWidth, windowHeight) with { Framebuffer = _offscreen?.Framebuffer ?? 0 };
        var seconds = (float)game.Clock.Time;

        _picture.Resize((int)(frame.Width * _quality.Scale), (int)(frame.Height * _quality.Scale));
        if (DrawWorlds(game.Scenes, seconds))
        {
            Show(_picture, frame);
        }
        else
        {
            frame.Bind(_gl);
            Clear(Nothing);
        }
        _interface.Clear();
        game.Canvases.Draw(_interface);
        _canvas.Draw(_interface, frame, seconds);
        DrawBars(frame, windowWidth, windowHeight);

        var isNewScene = _scenes != game.Scenes.All;
        _scenes = game.Scenes.All;
        _shaders.EndFrame(game.Clock.Time);
        _meshes.EndFrame(game.Clock.Time);
        _textures.EndFrame(game.Clock.Time, isNewScene);
    }

    /// <summary>Frees all GPU meshes. Those still in use are uploaded again.</summary>
    internal void ForgetWorlds()
    {
        _views.Clear();
        _meshes.Dispose();
        _still?.Stillness.Forget();
    }

    /// <summary>Frees the driver's shader compiler. The driver reloads it when needed.</summary>
    internal void ReleaseCompiler()
    {
        if (_gl.IsExtensionPresent("ARB_ES2_compatibility"))
            _gl.ReleaseShaderCompiler();
    }

    /// <summary>Reads back a render texture's pixels, top row first.</summary>
    public byte[] Read(RenderTexture texture) => _textures.Target(texture).ReadPixels();

    /// <summary>Reads back the window's pixels, top row first.</summary>
    public byte[] ReadScreen(int width, int height)
    {
        var (upsideDown, pixels) = (new byte[width * height * 4], new byte[width * height * 4]);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _offscreen?.Framebuffer ?? 0);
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
        _offscreen?.Dispose();
        _canvas.Dispose();
        _backdrops.Dispose();
        _barBackdrops.Dispose();
        _still?.Dispose();
        _post.Dispose();
        _shadows.Dispose();
        _meshes.Dispose();
        _textures.Dispose();
        _screen.Dispose();
        _shaders.Dispose();
    }

    /// <summary>Renders all cameras. Returns false if none renders to the screen, as when a full-screen UI has disabled them.</summary>
    private bool DrawWorlds(Scenes scenes, float seconds)
    {
        _aliased.Clear();
        FindViews(scenes);
        var first = _views.Find(static view => view.FillsScreen);
        var still = first.World is not null && _still?.IsUsable(first.World, first.Camera, _picture) == true ? _still : null;

        // no clear is needed if the cached image of the static objects will cover the screen
        if (still is null || first.Camera.Target is not null)
        {
            _picture.Bind();
            Clear(Nothing);
        }

        (World?, Stillness?) lit = default;
        foreach (var (camera, world, _) in _views)
        {
            var kept = world == first.World && camera.Target == first.Camera.Target ? still?.Stillness : null;
            if (lit != (world, kept))
                _worlds.Begin(world, seconds, kept);
            lit = (world, kept);

            var target = TargetOf(camera);
            if (still is not null && camera == first.Camera)
            {
                still.Draw(world, camera, target, _worlds, _aliased);
            }
            else
            {
                Open(camera, target);
                _worlds.Draw(world, camera, _aliased);
            }
            _post.Draw(camera, target, seconds);
            if (camera.Target is not { } texture)
                continue;
            if (texture.FollowsScreen && _smooth is not null)
                _post.Draw(_smooth, target, _aliased);
            _aliased.Clear();
            target.Finish();
            if (texture.IsReadbackPending)
                texture.CompleteReadback(target.ReadPixels());
        }
        return _views is [.., { Camera.Target: null }];
    }

    private PictureTarget TargetOf(Camera camera)
    {
        if (camera.Target is { FollowsScreen: true } wholeScreen)
            wholeScreen.Resize(_picture.Width, _picture.Height);
        var target = camera.Target is { } texture ? _textures.Target(texture) : _picture;
        target.IsOpaque = camera.Background?.A >= 1;
        return target;
    }

    /// <summary>
    /// Binds and clears a camera's target. A camera that renders to the screen without a background clears only depth, so that it draws over the cameras before it.
    /// </summary>
    private void Open(Camera camera, PictureTarget target)
    {
        target.Bind();
        if ((camera.Background ?? (camera.Target is null ? null : Color.Clear)) is { } background)
            Clear(background);
        else
            _gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    private void Show(PictureTarget picture, Frame frame)
    {
        picture.Finish();
        // anti-alias before upscaling, while there are fewer pixels
        if (_smooth is not null)
            _post.Draw(_smooth, picture, _aliased);
        Copy(picture.Color, frame);
    }

    /// <summary>Collects the cameras in drawing order: first those that render to a texture, then those that render to the screen, each group sorted by Camera.Depth.</summary>
    private void FindViews(Scenes scenes)
    {
        _views.Clear();
        for (var i = 0; i < scenes.All.Count; i++)
        {
            var world = scenes.All[i].World;
            if (IsListed(world))
                continue;
            foreach (var camera in world.All<Camera>())
                _views.Add(new View(camera, world, _views.Count));
        }
        _views.Sort(static (a, b) => Order(a).CompareTo(Order(b)));

        static (bool, int, int) Order(View view) => (view.Camera.Target is null, view.Camera.Depth, view.Place);
    }

    private bool IsListed(World world)
    {
        foreach (var view in _views)
        {
            if (view.World == world)
                return true;
        }
        return false;
    }

    /// <summary>Fills the letterbox bars with a blurred continuation of the frame's edges.</summary>
    private void DrawBars(Frame frame, int windowWidth, int windowHeight)
    {
        if (frame.Width >= windowWidth && frame.Height >= windowHeight)
            return;
        var blurred = _barBackdrops.Blur(frame, BarBlur);
        var window = new Vector2(windowWidth, windowHeight);
        new Frame(0, 0, windowWidth, windowHeight) { Framebuffer = frame.Framebuffer }.Bind(_gl);
        _gl.Disable(EnableCap.Blend);
        _bars.Use();
        _bars.Set("picture", 0, blurred);
        _bars.Set("Frame", new Vector4(new Vector2(frame.X, frame.Y) / window, frame.Width / window.X, frame.Height / window.Y));
        _bars.Set("Texel", Vector2.One / _barBackdrops.SizeOf(frame));
        var (right, top) = (frame.X + frame.Width, frame.Y + frame.Height);
        _screen.Fill(new Rectangle(0, 0, frame.X, windowHeight));
        _screen.Fill(new Rectangle(right, 0, windowWidth - right, windowHeight));
        _screen.Fill(new Rectangle(0, 0, windowWidth, frame.Y));
        _screen.Fill(new Rectangle(0, top, windowWidth, windowHeight - top));
    }

    private void Copy(uint texture, Frame frame)
    {
        frame.Bind(_gl);
        _gl.Disable(EnableCap.Blend);
        _copy.Use();
        _copy.Set("picture", 0, texture);
        _screen.Fill();
    }

    private void Clear(Color color)
    {
        _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }
}
