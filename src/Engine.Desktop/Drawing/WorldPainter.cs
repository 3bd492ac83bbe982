using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws what one camera sees of its world into the current target.</summary>
internal sealed class WorldPainter(GL gl, ShaderLibrary shaders, ShadowMaps shadows, GpuMeshes meshes, GpuTextures textures)
{
    /// <summary>What surfaces may be off, of the picture's height: under a pixel, so that an iris stays above the eye it lies on.</summary>
    private const float Error = 1 / 1400f;

    private readonly List<Thing> _solid = [];
    private readonly List<Thing> _clear = [];
    private readonly HashSet<ShaderProgram> _ready = [];
    private float _seconds;

    private readonly record struct Thing(float Distance, GpuMesh Shape, Material Material, Matrix4x4 Place, float Error);

    public Lighting Lighting { get; private set; }

    public ShadowMaps Shadows => shadows;

    /// <summary>Shadows are the same for all cameras of a world. Without the still ones if those are kept elsewhere.</summary>
    public void Begin(World world, float seconds, Stillness? kept)
    {
        _seconds = seconds;
        Lighting = Lighting.Of(world);
        shadows.Draw(world, Lighting, kept?.Moves);
    }

    /// <summary>Adds where in the picture something was drawn.</summary>
    public void Draw(World world, Camera camera, Patches drawn) => Draw(world, camera, shadows, null, drawn);

    public void DrawStill(World world, Camera camera, Stillness kept, ShadowMaps stillShadows) => Draw(world, camera, stillShadows, kept.Rests, null);

    public void DrawMoving(World world, Camera camera, Stillness kept, Patches drawn) => Draw(world, camera, shadows, kept.Moves, drawn);

    /// <summary>A texture begins with its top row, the screen with its lowest.</summary>
    public static Matrix4x4 Projection(Camera camera) => camera.Target is null ? camera.Projection : camera.Projection * Matrix4x4.CreateScale(1, -1, 1);

    /// <summary>What a program needs to know about the light.</summary>
    public void Apply(ShaderProgram program, ShadowMaps? others = null)
    {
        Lighting.Apply(program);
        (others ?? shadows).Apply(program);
    }

    private void Draw(World world, Camera camera, ShadowMaps by, Func<MeshRenderer, bool>? shows, Patches? drawn)
    {
        _ready.Clear();
        var projection = Projection(camera);
        Collect(world, camera, projection, shows, withSwarms: by == shadows, drawn);
        var view = camera.View * GlDepth.Of(projection);

        gl.Enable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        Draw(_solid, camera, view, by);

        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        Draw(_clear, camera, view, by);
        gl.DepthMask(true);
    }

    private void Collect(World world, Camera camera, Matrix4x4 projection, Func<MeshRenderer, bool>? shows, bool withSwarms, Patches? drawn)
    {
        _solid.Clear();
        _clear.Clear();
        var (eye, forward) = (camera.Node.WorldPosition, camera.Node.Forward);
        var sight = new Sight(camera.View, projection, Error);
        foreach (var renderer in world.All<MeshRenderer>())
        {
            if (renderer.Mesh is not null && IsSeen(renderer.Node) && shows?.Invoke(renderer) != false && sight.Sees(meshes.BoundsOf(renderer), renderer.Node.World, out var error))
                Add(meshes.Get(renderer), renderer.Material, renderer.Node.World, renderer.Node.WorldPosition, error);
        }
        var turn = camera.Node.WorldRotation;
        var (right, up) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn));
        foreach (var swarm in world.All<ParticleSystem>())
        {
            if (!withSwarms || !IsSeen(swarm.Node) || swarm.Shape(right, up) is not { } mesh)
                continue;
            var (shape, place) = (meshes.Get(mesh), swarm.IsAttached ? swarm.Node.World : Matrix4x4.Identity);
            if (sight.Sees(shape.Bounds, place, out var error))
                Add(shape, swarm.Material, place, swarm.Node.WorldPosition, error);
        }
        _solid.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        _clear.Sort(static (a, b) => (a.Material.RenderQueue, b.Distance).CompareTo((b.Material.RenderQueue, a.Distance)));

        bool IsSeen(Node node) => (camera.Layers & 1 << node.Layer) != 0;

        void Add(GpuMesh shape, Material material, Matrix4x4 place, Vector3 node, float error)
        {
            drawn?.Add(sight.Find(shape.Bounds, place));
            // a solid thing's node may be far from what is seen of it, and the nearest must come first to hide the others
            var isSolid = material.Blend == Blend.Opaque;
            var middle = isSolid ? Vector3.Transform(shape.Bounds.Middle, place) : node;
            (isSolid ? _solid : _clear).Add(new(Vector3.Dot(middle - eye, forward), shape, material, place, error));
        }
    }

    private void Draw(List<Thing> list, Camera camera, Matrix4x4 view, ShadowMaps by)
    {
        foreach (var (_, shape, material, place, error) in list)
        {
            var program = shaders.Surface(material.Shader);
            program.Use();
            if (_ready.Add(program))
                Prepare(program, camera, view, by);
            Matrix4x4.Invert(place, out var back);
            program.Set("World", place);
            program.Set("Back", back);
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
