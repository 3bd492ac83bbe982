namespace Nubbix.Utils;

/// <summary>Overrides the render queue of the particle system on the same node, until this component is destroyed.</summary>
public sealed class ParticleSystemRenderQueueOverrider(int renderQueue = Material.DefaultQueue) : Component
{
    private ParticleSystem? _particles;
    private Material _shared = null!;

    protected override void OnStart()
    {
        _particles = Node.Get<ParticleSystem>()!;
        _shared = _particles.Material;
        // change a copy, as other particle systems may share the material
        _particles.Material = _shared.Copy();
        _particles.Material.RenderQueue = renderQueue;
    }

    protected override void OnDestroy() => _particles?.Material = _shared;
}
