namespace Nubbix.Game.MiniGames.StairMaster;

public enum StairAudio { Dead, StairTouch, StarTouch, StarCombo }

/// <summary>What the player does on the stairs can be heard.</summary>
public sealed class StairMasterAudioManager : Component
{
    private readonly Dictionary<StairAudio, AudioSource> _sounds = new()
    {
        [StairAudio.Dead] = new AudioSource { Sound = "sounds/stairs/bump", Volume = 0.7f },
        [StairAudio.StairTouch] = new AudioSource { Sound = "sounds/stairs/hop", Volume = 0.6f, PitchSpread = 0.06f },
        [StairAudio.StarTouch] = new AudioSource { Sound = "sounds/stairs/star", Volume = 0.6f, PitchSpread = 0.03f },
        [StairAudio.StarCombo] = new AudioSource { Sound = "sounds/stairs/combo", Volume = 0.6f },
    };

    public void Play(StairAudio audio) => _sounds[audio].Play();

    protected override void OnWake()
    {
        foreach (var source in _sounds.Values)
            Node.Add(source);
    }
}
