using Nubbix.Services.Audio;

namespace Nubbix.UI;

/// <summary>Plays a click sound for the Button on its node. The sound plays to its end even if the button is destroyed.</summary>
public sealed class ButtonSound : Component
{
    [Inject(Optional = true)] private readonly IAudioService? _audioService = null;

    public string ButtonSoundSourceId { get; init; } = "tap";

    protected override void OnStart()
    {
        var source = _audioService?.GetSource(ButtonSoundSourceId, Lifetime);
        Node.Get<Button>()!.Clicked += () => source?.Play();
    }
}
