namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Hears a beat when the deepest tones swell past the bias or fall below it, but not sooner than so many seconds after the last one.</summary>
public sealed class AudioSyncer(float bias, float timeStep)
{
    private float _audioValue;
    private float _timer;

    public bool Hears(float audioValue, float seconds)
    {
        var isBeat = _audioValue > bias != audioValue > bias && _timer > timeStep;
        _audioValue = audioValue;
        _timer = isBeat ? seconds : _timer + seconds;
        return isBeat;
    }
}
