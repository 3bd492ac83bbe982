namespace Nubbix.Game.MiniGames.StairMaster;

public enum StairAudio { Dead, StairTouch, StarTouch, StarCombo }

/// <summary>Plays the stair game's sound effects.</summary>
public sealed class StairMasterAudioManager : Component
{
    private readonly Dictionary<StairAudio, AudioSource> _sounds = new()
    {
        [StairAudio.Dead] = new AudioSource { Sound = "sounds/stairs/bump", Volume = 0.7f },
        [StairAudio.StairTouch] = new AudioSource { Sound = "sounds/stairs/hop", Volume = 0.6f, PitchSpread = 0.06f, Overlaps = true },
        [StairAudio.StarTouch] = new AudioSource { Sound = "sounds/stairs/star", Volume = 0.6f, PitchSpread = 0.03f, Overlaps = true },
    };

    /// <summary>Combo sounds: each star of a streak plays the next higher tone.</summary>
    private readonly AudioSource[] _streak = [.. Enumerable.Range(1, 5).Select(step => new AudioSource { Sound = $"sounds/signal/combo-{step}", Volume = 0.6f, Overlaps = true })];

    private int _step;

    public void Play(StairAudio audio)
    {
        (var source, _step) = audio is StairAudio.StarCombo ? (_streak[Math.Min(_step, _streak.Length - 1)], _step + 1) : (_sounds[audio], 0);
        source.Play();
    }

    protected override void OnWake()
    {
        foreach (var source in _sounds.Values.Concat(_streak))
            Node.Add(source);
    }
}
