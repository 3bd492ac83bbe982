using Nubbix.Services.Audio;

namespace Nubbix.UI.Rewards;

/// <summary>The stars and the sound of a reward that flies to its place.</summary>
public sealed class StarTrail : Component
{
    private readonly ParticleSystem _particles = new()
    {
        PlaysOnStart = false, Rate = 60, Life = (0.35f, 0.7f), Speed = (10, 90), Size = (26, 64), Cone = 180, Radius = 40, Angle = (0, 360), Spin = (-120, 120),
        SizeOverLife = part => 1 - part,
    };

    private AudioSource? _star;

    [Inject] private readonly IAudioService _audio = null!;

    public RectNode Template() => new("Trail", this, _particles, new ParticleImage { Picture = "pictures/gifts/star" });

    /// <summary>Starts the trail at a node. The caller moves this component's node.</summary>
    public void Begin(Node from)
    {
        Node.WorldPosition = from.WorldPosition;
        _particles.Play();
        _star?.Play();
    }

    public void End() => _particles.Stop();

    protected override void OnWake() => _star = _audio.GetSource("rewardFlies", Lifetime);
}
