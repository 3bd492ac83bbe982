using Nubbix.Services.Audio;

namespace Nubbix.UI;

/// <summary>Plays a click sound for the Button on its node. The sound plays to its end even if the button is destroyed.</summary>
public sealed class ButtonSound : Component
{
    private AudioSource? _clickSource;

    [Inject(Optional = true)] private readonly IAudioService? _audioService = null;

    public string ButtonSoundSourceId { get; init; } = "tap";

    protected override void OnStart()
    {
        _clickSource = _audioService?.GetSource(ButtonSoundSourceId);
        Node.Get<Button>()!.Clicked += () => _clickSource?.Play();
    }

    protected override void OnDestroy()
    {
        if (_clickSource is { } source)
            source.Container.Resolve<Waits>().Forget(Release(source));
    }

    private async Task Release(AudioSource source)
    {
        if (source.IsPlaying)
            await source.Container.Resolve<Waits>().Until(() => !source.IsPlaying);
        _audioService!.ReleaseSource(source);
    }
}
