using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Renders two shadow maps: one from the light for cast shadows, and one from below for the soft contact shadows under objects.</summary>
internal sealed class ShadowMaps(GL gl, Quality quality, ShaderLibrary shaders, ScreenPainter screen, GpuMeshes meshes) : IDisposable
{
    private const int ContactSize = 64;

    /// <summary>How fast a contact shadow fades as its caster rises: its strength is exp(-FadePerReach * height / Lighting.Reach).</summary>
    private const float FadePerReach = 12;

    /// <summary>
    /// How far a contact shadow extends from its caster. ContactBlur is the sideways distance in contact map texels. FadedAway is the vertical distance, in
    /// multiples of the height at which the shadow's strength has dropped to 1/e.
    /// </summary>
    private const float ContactBlur = 6, FadedAway = 5;

    /// <summary>How far a simplified mesh may deviate from the full one, in shadow map texels. The blur hides errors of this size.</summary>
    private const float Error = 1.4f;

    private readonly RenderTarget _shadow = new(gl, null, hasDepth: true);
    private readonly RenderTarget _contact = new(gl, InternalFormat.R32f, hasDepth: true);
    private readonly RenderTarget _spare = new(gl, InternalFormat.R32f, hasDepth: false);
    private readonly ShaderProgram _program = shaders.Compile("shadow-vertex", "shadow-fragment");

    /// <summary>Where the casters' shadows can fall. Spot is the bounds of a contact shadow in world space, and Shadow the bounds of a cast shadow in light space.</summary>
    private readonly List<(Bounds Spot, Bounds Shadow)> _reaches = [];
    private Matrix4x4 _fromBelow;
    private float _fade;

    /// <summary>Transforms world space to the cast shadow map's clip space.</summary>
    public Matrix4x4 FromLight { get; private set; }

    /// <summary>Renders both maps from the world's shadow casters. If a filter is given, only the casters that it accepts are drawn.</summary>
    public void Draw(World world, Lighting lighting, Func<MeshRenderer, bool>? casts = null)
    {
        _fade = FadePerReach / lighting.Reach;
        _reaches.Clear();
        gl.Disable(EnableCap.Blend);
        _shadow.Resize(quality.ShadowSize, quality.ShadowSize);
        FromLight = DrawCasters(world, lighting, lighting.ToLight, _shadow, casts);
        EnableDepthComparison();

        _contact.Resize(ContactSize, ContactSize);
        _spare.Resize(ContactSize, ContactSize);
        _fromBelow = DrawCasters(world, lighting, -Vector3.UnitY, _contact, casts);
        for (var width = 0.8f; width < 1.2f; width *= 1.35f)
            screen.Blur(_contact, _spare, new Vector2(width / ContactSize));
    }

    /// <summary>Returns whether any shadow can reach a box, which is given in both world space and light space.</summary>
    public bool MayShade(Bounds inWorld, Bounds inLight)
    {
        foreach (var (spot, shadow) in _reaches)
        {
            if (spot.Touches(inWorld) || shadow.Touches(inLight))
                return true;
        }
        return false;
    }

    public void Apply(ShaderProgram program)
    {
        program.Set("ShadowMap", 1, _shadow.Depth);
        program.Set("ShadowMatrix", FromLight);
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

    /// <summary>Renders the casters as seen from the given direction, and returns the view-projection matrix used.</summary>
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
            // skip flat objects in the contact map: from below, a floor would hide what stands on it and darken its own top
            if (!sight.Sees(bounds, place, out var error) || target == _contact && bounds.IsFlat)
                continue;
            _reaches.Add(target == _contact ? (SpotOf(bounds.Through(place), reach), Bounds.Nothing) : (Bounds.Nothing, ShadowOf(bounds.Through(place * toMap))));
            _program.Set("World", place);
            gl.FrontFace(place.GetDeterminant() < 0 ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            meshes.Get(renderer).Draw(error);
        }
        return toMap;
    }

    private Bounds SpotOf(Bounds caster, float reach)
    {
        var blur = ContactBlur * 2 * reach / ContactSize;
        return caster.Grown(new Vector3(blur, FadedAway / _fade, blur));
    }

    private Bounds ShadowOf(Bounds caster)
    {
        var (low, high) = caster.Grown(new Vector3(2 * quality.ShadowTaps * quality.ShadowStep / quality.ShadowSize));
        return new(low, high with { Z = 1 });
    }

    /// <summary>Enables hardware depth comparison with bilinear filtering (2 x 2 PCF).</summary>
    private void EnableDepthComparison()
    {
        gl.BindTexture(TextureTarget.Texture2D, _shadow.Depth);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
    }
}
