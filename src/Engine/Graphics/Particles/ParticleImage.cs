using System.Numerics;

namespace Engine;

/// <summary>Shows the swarm beside it on a canvas, in the node's own units. A particle is as wide as its size, and as high as the picture's shape wants.</summary>
public sealed class ParticleImage : Graphic
{
    [Inject] private readonly Content _content = null!;

    public Texture? Texture { get; set; }

    /// <summary>The texture's name in the content. It is loaded and released with the image.</summary>
    public string? Picture { get; init; }
    public override bool IsTouchable { get; set; }

    protected internal override void Draw(Brush brush)
    {
        if (Node.Get<ParticleSystem>() is not { } swarm)
            return;
        var aspect = Texture is null ? 1 : Texture.Height / (float)Texture.Width;
        foreach (ref readonly var particle in swarm.Particles)
        {
            var size = swarm.SizeOf(particle);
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
