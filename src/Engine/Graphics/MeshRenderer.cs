namespace Engine;

/// Shows a mesh at its node.
public sealed class MeshRenderer : Component
{
    public Mesh? Mesh { get; set; }
    public Material Material { get; set; } = new(Shader.Clay);

    /// Off for floors, walls and rugs: they only receive shadows.
    public bool CastsShadow { get; set; } = true;

    /// Weights of the mesh's morph targets, applied by the renderer. Empty: the mesh as it stands.
    public float[] Weights { get; set; } = [];

    protected override void OnEnable() => Scene.World.All<MeshRenderer>().Add(this);
    protected override void OnDisable() => Scene.World.All<MeshRenderer>().Remove(this);
}
