using Nubbix.Services.Audio;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Plays hit and miss sounds. Consecutive hits cycle through five rising tones; a miss resets them.</summary>
public sealed class MusicAndDanceSounds(IAudioService audio, Lifetime life)
{
    private const int Steps = 5;

    private readonly AudioSource?[] _successSources = [.. Enumerable.Range(1, Steps).Select(step => audio.GetSource($"success{step}", life))];
    private readonly AudioSource? _mistakeSource = audio.GetSource("mistake", life);
    private int _inARow;

    public void Hit() => _successSources[_inARow++ % Steps]?.Play();

    public void Miss()
    {
        _inARow = 0;
        _mistakeSource?.Play();
    }
}
