namespace Nubbix.UI;

/// Gives the particles beside it a baked picture.
public sealed class PictureOfSwarm(string picture) : Component
{
    [Inject] private readonly Content _content = null!;

    protected override void OnWake() => Node.Get<ParticleImage>()!.Texture = _content.Load<Texture>(picture);
    protected override void OnDestroy() => _content.Release<Texture>(picture);
}
