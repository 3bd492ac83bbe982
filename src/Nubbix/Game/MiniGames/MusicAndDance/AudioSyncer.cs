namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Detects a beat when the bass level rises above or falls below the threshold <c>bias</c>, at least <c>timeStep</c> seconds after the last beat.</summary>
public sealed class AudioSyncer(float bias, float timeStep)
{
    private float _audioValue;
    private float _timer;

    public bool DetectBeat(float audioValue, float seconds)
    {
        var isBeat = _audioValue > bias != audioValue > bias && _timer > timeStep;
        _audioValue = audioValue;
        _timer = isBeat ? seconds : _timer + seconds;
        return isBeat;
    }
}
