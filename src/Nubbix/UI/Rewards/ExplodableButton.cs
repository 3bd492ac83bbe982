using System.Numerics;
using Nubbix.Services.Audio;

namespace Nubbix.UI.Rewards;

/// <summary>A gift box on a reward card that wobbles until it is tapped. Then it shakes, and bursts.</summary>
public sealed class ExplodableButton : Component
{
    /// <summary>Log messages that the robot tests read to follow the box's state, as they can't see it.</summary>
    public const string ShownMessage = "A gift box is shown", TappedMessage = "The gift box is tapped";

    private const float Size = 300;

    private readonly ParticleSystem _explosionFX = Sparkles.Emitter(Look.Mood, radius: 60);
    private AudioSource? _explosionSound;
    private AudioSource? _shakeAudioSource;
    private bool _isChestPressed;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>The picture of the box, hidden when it bursts.</summary>
    public Image ButtonVisual { get; init; } = new() { Picture = "pictures/things/gift", KeepsAspect = true };

    /// <summary>Completes when the box has burst.</summary>
    public Task ClickAwaiter { get; private set; } = Task.CompletedTask;

    public RectNode Template()
    {
        (_explosionFX.Burst, _explosionFX.Rate, _explosionFX.Speed, _explosionFX.Size) = (40, 0, (250, 700), (24, 60));
        var button = new Button();
        button.Clicked += OnClick;
        return new RectNode("Box", this, new RectNode("Visual", ButtonVisual, button) { SizeDelta = new Vector2(Size) }, Sparkles.Template(_explosionFX))
            { SizeDelta = new Vector2(Size), IsActive = false };
    }

    public void Activate()
    {
        Node.IsActive = true;
        ClickAwaiter = Idle();
    }

    public void OnClick() => _isChestPressed = true;

    protected override void OnWake()
    {
        _explosionSound = _audio.GetSource("boxBursts", Lifetime);
        _shakeAudioSource = _audio.GetSource("boxShakes", Lifetime);
    }

    private async Task Idle()
    {
        var wobble = _tweens.To(Node, -3, 3, 0.5f, degrees => Node.Angles = new Vector3(0, 0, degrees)).Ease(Ease.InOutQuad).Loop(backAndForth: true);
        _log.Message(ShownMessage);
        await Waits.Until(() => _isChestPressed);
        _log.Message(TappedMessage);
        wobble.Kill();
        _shakeAudioSource?.Play();
        await _tweens.Shake(Node, strength: 8, seconds: 0.6f, fades: false);
        _explosionFX.Play();
        _explosionSound?.Play();
        ButtonVisual.Node.IsActive = false;
    }
}
