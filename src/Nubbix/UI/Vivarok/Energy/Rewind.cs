using Nubbix.Effects.VHS;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>The time-skip effect: its overlay flickers, with a video tape filter and sound. Needs a CanvasGroup on the same node.</summary>
public sealed class Rewind : Component
{
    private const float Length = 3.5f, FadeTime = 0.5f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly VHSPostRenderer _vhsPostRenderer = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAudioService _audio = null!;

    private AudioSource? _sound;

    public async Task Play()
    {
        if (_remoteConfig.GetValue("vhsEffectEnabled").BoolValue)
            _vhsPostRenderer.Play(2, 1, 0.5f);
        _sound?.Play();
        var image = Node.Get<CanvasGroup>()!;
        image.Alpha = 0;
        Node.IsActive = true;
        var flicker = _tweens.Sequence(image).Append(_tweens.Fade(image, 1, FadeTime));
        foreach (var alpha in (float[])[0.15f, 1, 0.15f, 1])
            _ = flicker.Append(_tweens.Fade(image, alpha, (Length - 2 * FadeTime) / 4));
        await Waits.Await(flicker.Append(_tweens.Fade(image, 0, FadeTime)).Ended);
        Node.IsActive = false;
    }

    protected override void OnWake()
    {
        _sound = _audio.GetSource("rewind", Lifetime);
        Node.IsActive = false;
    }
}
