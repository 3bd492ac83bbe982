using System.Numerics;

namespace Engine;

/// <summary>
/// Draws the particle system of the same node on a canvas, in the node's local units. A particle's size is its width; its height follows the texture's aspect
/// ratio.
/// </summary>
public sealed class ParticleImage : Graphic
{
    [Inject] private readonly Content _content = null!;

    public Texture? Texture { get; set; }

    /// <summary>The texture's asset name. The texture is loaded and released together with this component.</summary>
    public string? Picture { get; init; }
    public override bool IsTouchable { get; set; }

    protected internal override void Draw(Brush brush)
    {
        if (Node.Get<ParticleSystem>() is not { } system)
            return;
        var aspect = Texture is null ? 1 : Texture.Height / (float)Texture.Width;
        foreach (ref readonly var particle in system.Particles)
        {
            var size = system.SizeOf(particle);
            brush.Picture(new Vector2(particle.Position.X, particle.Position.Y), new Vector2(size.X, size.Y * aspect), particle.Angles.Z, Texture, particle.Color);
        }
    }

    protected override void OnWake()
    {
        if (Picture is not null)
            Texture = _content.Load<Texture>(Picture);
    }

    protected override void OnDestroy()
    {
        if (Picture is not null)
            _content.Release<Texture>(Picture);
    }
}
