using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// What keeps the light away: seen from the light for the cast shadows, and from below for the dark spots
/// under whatever stands on something.
/// </summary>
internal sealed class ShadowMaps(GL gl, Quality quality, ShaderLibrary shaders, ScreenPainter screen, GpuMeshes meshes) : IDisposable
{
    private const int ContactSize = 128;

    /// <summary>How fast the dark spot fades with the height above it, per part of the light's reach.</summary>
    private const float FadePerReach = 12;

    private readonly RenderTarget _shadow = new(gl, null, hasDepth: true);
    private readonly RenderTarget _contact = new(gl, InternalFormat.R32f, hasDepth: true);
    private readonly RenderTarget _spare = new(gl, InternalFormat.R32f, hasDepth: false);
    private readonly ShaderProgram _program = shaders.Compile("shadow-vertex", "shadow-fragment");
    private readonly ShaderProgram _blur = shaders.Compile("screen-vertex", "blur");
    private Matrix4x4 _fromLight;
    private Matrix4x4 _fromBelow;
    private float _fade;

    /// <summary>The shadows of those things that cast any, of all or of some.</summary>
    public void Draw(World world, Lighting lighting, Func<MeshRenderer, bool>? casts = null)
    {
        var (center, toLight, reach) = (lighting.Center, lighting.ToLight, lighting.Reach);
        _fade = FadePerReach / reach;
        _fromLight = Matrix4x4.CreateLookAtLeftHanded(center + toLight * 2 * reach, center, Vector3.UnitZ) * Box(reach, 4 * reach);
        _fromBelow = Matrix4x4.CreateLookAtLeftHanded(center - Vector3.UnitY * 2 * reach, center, Vector3.UnitZ) * Box(reach, 4 * reach);

        gl.Enable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        _program.Use();
        _program.Set("ContactFade", _fade);
        _shadow.Resize(quality.ShadowSize, quality.ShadowSize);
        DrawCasters(world, _shadow, _fromLight, casts);
        CompareWhenRead();

        _contact.Resize(ContactSize, ContactSize);
        _spare.Resize(ContactSize, ContactSize);
        DrawCasters(world, _contact, _fromBelow, casts);
        for (var width = 0.7f; width < 3; width *= 1.8f)
        {
            Blur(_contact, _spare, new Vector2(width / ContactSize, 0));
            Blur(_spare, _contact, new Vector2(0, width / ContactSize));
        }
    }

    public void Apply(ShaderProgram program)
    {
        program.Set("ShadowMap", 1, _shadow.Depth);
        program.Set("ShadowMatrix", _fromLight);
        program.Set("ContactMap", 2, _contact.Color);
        program.Set("ContactMatrix", _fromBelow);
        program.Set("ContactFade", _fade);
    }

    public void Dispose()
    {
        _shadow.Dispose();
        _contact.Dispose();
        _spare.Dispose();
    }

    private static Matrix4x4 Box(float reach, float depth) => GlDepth.Of(Matrix4x4.CreateOrthographicLeftHanded(2 * reach, 2 * reach, 0, depth));

    private void DrawCasters(World world, RenderTarget target, Matrix4x4 view, Func<MeshRenderer, bool>? casts)
    {
        target.Bind();
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        _program.Use();
        _program.Set("ViewProjection", view);
        foreach (var renderer in world.All<MeshRenderer>())
        {
            if (!renderer.CastsShadow || renderer.Mesh is null || renderer.Material.Blend != Blend.Opaque || casts?.Invoke(renderer) == false)
                continue;
            _program.Set("World", renderer.Node.World);
            meshes.Get(renderer).Draw();
        }
    }

    private void Blur(RenderTarget from, RenderTarget to, Vector2 step)
    {
        to.Bind();
        _blur.Use();
        _blur.Set("picture", 0, from.Color);
        _blur.Set("Step", step);
        screen.Fill();
    }

    /// <summary>The card itself compares depths and blends the four nearest answers.</summary>
    private void CompareWhenRead()
    {
        gl.BindTexture(TextureTarget.Texture2D, _shadow.Depth);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
    }
}
