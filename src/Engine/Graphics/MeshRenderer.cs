namespace Engine;

/// <summary>Shows a mesh at its node.</summary>
public sealed class MeshRenderer : Component
{
    public Mesh? Mesh { get; set; }
    public Material Material { get; set; } = new(Shader.Clay);

    /// <summary>Turn this off for floors, walls and rugs, which only receive shadows.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>Weights of the mesh's morph targets, applied by the renderer. Empty means no morphing.</summary>
    public float[] Weights { get; set; } = [];

    protected override void OnEnable() => Scene.World.All<MeshRenderer>().Add(this);
    protected override void OnDisable() => Scene.World.All<MeshRenderer>().Remove(this);
}
