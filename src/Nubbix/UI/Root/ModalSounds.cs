using Nubbix.Services.Audio;

namespace Nubbix.UI;

/// <summary>Plays a sound when a modal opens or closes in the home scene.</summary>
public sealed class ModalSounds(NavigatorObserver observer, IAudioService audio, Lifetime life) : IInitializable
{
    private readonly AudioSource? _open = audio.GetSource("open", life), _close = audio.GetSource("close", life);

    public void Initialize() => observer.OnModalChange.AddListener(modal => (modal is null ? _close : _open)?.Play(), life);
}
