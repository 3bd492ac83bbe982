using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// Draws what one camera sees of its world into the current target.
internal sealed class WorldPainter(GL gl, ShaderLibrary shaders, ShadowMaps shadows, GpuMeshes meshes, GpuTextures textures)
{
    private readonly List<(float Distance, MeshRenderer Renderer)> _solid = [];
    private readonly List<(float Distance, MeshRenderer Renderer)> _clear = [];
    private readonly HashSet<ShaderProgram> _ready = [];
    private Lighting _lighting;
    private float _seconds;

    /// Shadows are the same for all cameras of a world.
    public void Begin(World world, float seconds)
    {
        _seconds = seconds;
        _lighting = Lighting.Of(world);
        shadows.Draw(world, _lighting.Center, _lighting.ToLight, _lighting.Reach, meshes);
    }

    public void Draw(World world, Camera camera, bool isUpsideDown)
    {
        _ready.Clear();
        Collect(world, camera);
        var view = camera.View * GlDepth.Of(camera.Projection);
        if (isUpsideDown)
            view *= Matrix4x4.CreateScale(1, -1, 1);

        gl.Enable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        Draw(_solid, camera, view, isUpsideDown);

        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        Draw(_clear, camera, view, isUpsideDown);
        gl.DepthMask(true);
    }

    private void Collect(World world, Camera camera)
    {
        _solid.Clear();
        _clear.Clear();
        var (eye, forward) = (camera.Node.WorldPosition, camera.Node.Forward);
        foreach (var renderer in world.All<MeshRenderer>())
        {
            if (renderer.Mesh is null || (camera.Layers & 1 << renderer.Node.Layer) == 0)
                continue;
            var list = renderer.Material.Blend == Blend.Opaque ? _solid : _clear;
            list.Add((Vector3.Dot(renderer.Node.WorldPosition - eye, forward), renderer));
        }
        _solid.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        _clear.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
    }

    private void Draw(List<(float Distance, MeshRenderer Renderer)> list, Camera camera, Matrix4x4 view, bool isUpsideDown)
    {
        foreach (var (_, renderer) in list)
        {
            var (material, world) = (renderer.Material, renderer.Node.World);
            var program = shaders.Surface(material.Shader);
            program.Use();
            if (_ready.Add(program))
                Prepare(program, camera, view);
            program.Set("World", world);
            program.Set("Tint", material.Color);
            program.Set("Gloss", material.Gloss);
            program.Set("Glow", material.Glow);
            program.Set(material, textures);
            if (material.Blend != Blend.Opaque)
                gl.BlendFunc(BlendingFactor.One, material.Blend == Blend.Additive ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha);

            SetCulling(material, world, isUpsideDown);
            meshes.Get(renderer).Draw();
        }
    }

    private void SetCulling(Material material, Matrix4x4 world, bool isUpsideDown)
    {
        if (material.Blend != Blend.Opaque)
        {
            gl.Disable(EnableCap.CullFace);
            return;
        }
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(world.GetDeterminant() < 0 != isUpsideDown ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }

    private void Prepare(ShaderProgram program, Camera camera, Matrix4x4 view)
    {
        program.Set("ViewProjection", view);
        program.Set("Eye", camera.Node.WorldPosition);
        program.Set("EyeDirection", camera.Node.Forward);
        program.Set("IsOrthographic", camera.IsOrthographic ? 1 : 0);
        program.Set("seconds", _seconds);
        _lighting.Apply(program);
        shadows.Apply(program);
    }
}
