using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// What keeps the light away: seen from the light for the cast shadows, and from below for the dark spots
/// under whatever stands on something.
/// </summary>
internal sealed class ShadowMaps(GL gl, Quality quality, ShaderLibrary shaders, ScreenPainter screen, GpuMeshes meshes) : IDisposable
{
    private const int ContactSize = 64;

    /// <summary>How fast the dark spot fades with the height above it, per part of the light's reach.</summary>
    private const float FadePerReach = 12;

    /// <summary>What a thing's outline may be off, in the map's pixels: nobody sees more of it in a blurred shadow.</summary>
    private const float Error = 1.4f;

    private readonly RenderTarget _shadow = new(gl, null, hasDepth: true);
    private readonly RenderTarget _contact = new(gl, InternalFormat.R32f, hasDepth: true);
    private readonly RenderTarget _spare = new(gl, InternalFormat.R32f, hasDepth: false);
    private readonly ShaderProgram _program = shaders.Compile("shadow-vertex", "shadow-fragment");
    private Matrix4x4 _fromLight;
    private Matrix4x4 _fromBelow;
    private float _fade;

    /// <summary>Where shadows may lie: light comes from above, so nothing that is higher than all that casts any has one.</summary>
    public Bounds Shaded { get; private set; }

    /// <summary>The shadows of those things that cast any, of all or of some.</summary>
    public void Draw(World world, Lighting lighting, Func<MeshRenderer, bool>? casts = null)
    {
        _fade = FadePerReach / lighting.Reach;
        Shaded = new(lighting.Center - new Vector3(lighting.Reach), lighting.Center + new Vector3(lighting.Reach, -lighting.Reach, lighting.Reach));
        gl.Disable(EnableCap.Blend);
        _shadow.Resize(quality.ShadowSize, quality.ShadowSize);
        _fromLight = DrawCasters(world, lighting, lighting.ToLight, _shadow, casts);
        CompareWhenRead();

        _contact.Resize(ContactSize, ContactSize);
        _spare.Resize(ContactSize, ContactSize);
        _fromBelow = DrawCasters(world, lighting, -Vector3.UnitY, _contact, casts);
        for (var width = 0.8f; width < 1.2f; width *= 1.35f)
            screen.Blur(_contact, _spare, new Vector2(width / ContactSize));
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

    /// <summary>Looks at them from this side, and gives the way from the world into the map.</summary>
    private Matrix4x4 DrawCasters(World world, Lighting lighting, Vector3 side, RenderTarget target, Func<MeshRenderer, bool>? casts)
    {
        var (center, reach) = (lighting.Center, lighting.Reach);
        var view = Matrix4x4.CreateLookAtLeftHanded(center + side * 2 * reach, center, Vector3.UnitZ);
        var box = Matrix4x4.CreateOrthographicLeftHanded(2 * reach, 2 * reach, 0, 4 * reach);
        var toMap = view * GlDepth.Of(box);
        var sight = new Sight(view, box, Error / target.Height);

        target.Bind();
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        _program.Use();
        _program.Set("ViewProjection", toMap);
        _program.Set("ContactFade", _fade);
        foreach (var renderer in world.All<MeshRenderer>())
        {
            if (!renderer.CastsShadow || renderer.Mesh is null || renderer.Material.Blend != Blend.Opaque || casts?.Invoke(renderer) == false)
                continue;
            var (bounds, place) = (meshes.BoundsOf(renderer), renderer.Node.World);
            // from below, a floor would hide what stands on it, and darken its own top
            if (!sight.Sees(bounds, place, out var error) || target == _contact && bounds.IsFlat)
                continue;
            Shaded = Shaded with { High = Shaded.High with { Y = Math.Max(Shaded.High.Y, bounds.Through(place).High.Y) } };
            _program.Set("World", place);
            gl.FrontFace(place.GetDeterminant() < 0 ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            meshes.Get(renderer).Draw(error);
        }
        return toMap;
    }

    /// <summary>The card itself compares depths and blends the four nearest answers.</summary>
    private void CompareWhenRead()
    {
        gl.BindTexture(TextureTarget.Texture2D, _shadow.Depth);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
    }
}
