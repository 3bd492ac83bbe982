using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Renders a world through one camera into the current target.</summary>
internal sealed class WorldPainter(GL gl, ShaderLibrary shaders, ShadowMaps shadows, GpuMeshes meshes, GpuTextures textures)
{
    /// <summary>
    /// How far a simplified mesh may deviate from the full one, as a fraction of the image height. It is about a pixel, so that a thin overlay such as an iris
    /// doesn't sink into the mesh beneath it.
    /// </summary>
    private const float Error = 1 / 1400f;

    private readonly List<DrawItem> _opaque = [];
    private readonly List<DrawItem> _blended = [];
    private readonly HashSet<ShaderProgram> _ready = [];
    private float _seconds;

    private readonly record struct DrawItem(float Distance, GpuMesh Shape, Material Material, Matrix4x4 Place, float Error);

    public Lighting Lighting { get; private set; }

    public ShadowMaps Shadows => shadows;

    /// <summary>Renders the shadow maps that all cameras of a world share. Static casters are left out if their image is cached.</summary>
    public void Begin(World world, float seconds, Stillness? kept)
    {
        _seconds = seconds;
        Lighting = Lighting.Of(world);
        shadows.Draw(world, Lighting, kept?.Moves);
    }

    /// <summary>Renders all visible objects, and adds their screen regions to <paramref name="drawn"/>.</summary>
    public void Draw(World world, Camera camera, Patches drawn) => Draw(world, camera, shadows, null, drawn);

    public void DrawStill(World world, Camera camera, Stillness kept, ShadowMaps stillShadows) => Draw(world, camera, stillShadows, kept.Rests, null);

    public void DrawMoving(World world, Camera camera, Stillness kept, Patches drawn) => Draw(world, camera, shadows, kept.Moves, drawn);

    /// <summary>Returns the camera's projection, flipped for render textures because they are stored top row first.</summary>
    public static Matrix4x4 Projection(Camera camera) => camera.Target is null ? camera.Projection : camera.Projection * Matrix4x4.CreateScale(1, -1, 1);

    /// <summary>Sets a program's lighting and shadow uniforms.</summary>
    public void Apply(ShaderProgram program, ShadowMaps? others = null)
    {
        Lighting.Apply(program);
        (others ?? shadows).Apply(program);
    }

    private void Draw(World world, Camera camera, ShadowMaps by, Func<MeshRenderer, bool>? shows, Patches? drawn)
    {
        _ready.Clear();
        var projection = Projection(camera);
        Collect(world, camera, projection, shows, withParticles: by == shadows, drawn);
        var view = camera.View * GlDepth.Of(projection);

        gl.Enable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        Draw(_opaque, camera, view, by);

        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        Draw(_blended, camera, view, by);
        gl.DepthMask(true);
    }

    private void Collect(World world, Camera camera, Matrix4x4 projection, Func<MeshRenderer, bool>? shows, bool withParticles, Patches? drawn)
    {
        _opaque.Clear();
        _blended.Clear();
        var (eye, forward) = (camera.Node.WorldPosition, camera.Node.Forward);
        var sight = new Sight(camera.View, projection, Error);
        foreach (var renderer in world.All<MeshRenderer>())
        {
            if (renderer.Mesh is not null && IsSeen(renderer.Node) && shows?.Invoke(renderer) != false && sight.Sees(meshes.BoundsOf(renderer), renderer.Node.World, out var error))
                Add(meshes.Get(renderer), renderer.Material, renderer.Node.World, renderer.Node.WorldPosition, error);
        }
        var turn = camera.Node.WorldRotation;
        var (right, up) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn));
        foreach (var particles in world.All<ParticleSystem>())
        {
            if (!withParticles || !IsSeen(particles.Node) || particles.Shape(right, up) is not { } mesh)
                continue;
            var (shape, place) = (meshes.Get(mesh), particles.IsAttached ? particles.Node.World : Matrix4x4.Identity);
            if (sight.Sees(shape.Bounds, place, out var error))
                Add(shape, particles.Material, place, particles.Node.WorldPosition, error);
        }
        _opaque.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        _blended.Sort(static (a, b) => (a.Material.RenderQueue, b.Distance).CompareTo((b.Material.RenderQueue, a.Distance)));

        bool IsSeen(Node node) => (camera.Layers & 1 << node.Layer) != 0;

        void Add(GpuMesh shape, Material material, Matrix4x4 place, Vector3 node, float error)
        {
            drawn?.Add(sight.Find(shape.Bounds, place));
            // sort opaque objects front to back by their bounds' centre, as the node's origin may be far from the geometry
            var isOpaque = material.Blend == Blend.Opaque;
            var middle = isOpaque ? Vector3.Transform(shape.Bounds.Middle, place) : node;
            (isOpaque ? _opaque : _blended).Add(new(Vector3.Dot(middle - eye, forward), shape, material, place, error));
        }
    }

    private void Draw(List<DrawItem> list, Camera camera, Matrix4x4 view, ShadowMaps by)
    {
        foreach (var (_, shape, material, place, error) in list)
        {
            var program = shaders.Surface(material.Shader);
            program.Use();
            if (_ready.Add(program))
                Prepare(program, camera, view, by);
            Matrix4x4.Invert(place, out var inverse);
            program.Set("World", place);
            program.Set("InverseWorld", inverse);
            program.Set("Tint", material.Color);
            program.Set("Gloss", material.Gloss);
            program.Set("Glow", material.Glow);
            program.Set(material, textures);
            if (material.Blend != Blend.Opaque)
                gl.BlendFunc(BlendingFactor.One, material.Blend == Blend.Additive ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha);

            SetCulling(material, place, isUpsideDown: camera.Target is not null);
            shape.Draw(error);
        }
    }

    private void SetCulling(Material material, Matrix4x4 place, bool isUpsideDown)
    {
        if (material.Blend != Blend.Opaque)
        {
            gl.Disable(EnableCap.CullFace);
            return;
        }
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(place.GetDeterminant() < 0 != isUpsideDown ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }

    private void Prepare(ShaderProgram program, Camera camera, Matrix4x4 view, ShadowMaps by)
    {
        program.Set("ViewProjection", view);
        program.Set("Eye", camera.Node.WorldPosition);
        program.Set("EyeDirection", camera.Node.Forward);
        program.Set("IsOrthographic", camera.IsOrthographic ? 1 : 0);
        program.Set("seconds", _seconds);
        program.Set("KeepsSunlight", by == shadows ? 0 : 1);
        Apply(program, by);
    }
}
