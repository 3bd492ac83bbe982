/*
 * Maps the board's events and the countdown to sounds. OnWake adds the audio sources to the node
 * and subscribes to the level's four events, while OnUpdate polls the timer, comparing its whole
 * seconds with those of the previous frame. Both routes end in PlayAudio, which needs an entry in
 * _sources for the type it is given.
 */
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile;

public enum BubbleSmileAudioType { Pick, Swap, Fall, Match, Second, TimeIsUp }

/// <summary>Plays the board's sounds.</summary>
public sealed class BubbleSmileAudioManager : Component
{
    private const int CountedSeconds = 5;

    private readonly Dictionary<BubbleSmileAudioType, AudioSource> _sources = new()
    {
        [BubbleSmileAudioType.Pick] = Source("sounds/bubbles/pick", 0.8f),
        [BubbleSmileAudioType.Swap] = Source("sounds/bubbles/swap", 0.8f),
        [BubbleSmileAudioType.Fall] = Source("sounds/bubbles/fall", 0.4f),
        [BubbleSmileAudioType.Match] = Source("sounds/bubbles/match", 0.7f),
        [BubbleSmileAudioType.Second] = Source("sounds/ui/count", 0.8f),
        [BubbleSmileAudioType.TimeIsUp] = Source("sounds/signal/missed", 0.8f),
    };

    [Inject] private readonly Level _level = null!;
    [Inject] private readonly TimerManager _time = null!;

    /// <summary>
    /// Starts at 0, so the first update can't take a freshly started timer for one that has just
    /// dropped a second.
    /// </summary>
    private int _lastSeconds;

    protected override void OnWake()
    {
        foreach (var source in _sources.Values)
            Node.Add(source);
        _level.OnPick.AddListener(() => PlayAudio(BubbleSmileAudioType.Pick));
        _level.OnSwap.AddListener(() => PlayAudio(BubbleSmileAudioType.Swap));
        _level.OnFill.AddListener(() => PlayAudio(BubbleSmileAudioType.Fall));
        _level.OnMatch.AddListener(_ => PlayAudio(BubbleSmileAudioType.Match));
    }

    /// <summary>Plays a tick for each of the timer's last seconds, and another sound when the time is up.</summary>
    protected override void OnUpdate()
    {
        var seconds = (int)MathF.Ceiling(_time.Timer.TimeLeft);
        // Only a drop makes a sound, so added time is silent and can let the ticks repeat. Going
        // from 4.01 to 3.99 turns 5 into 4 and gives the first tick; reaching 0 gives the final
        // sound.
        if (seconds < _lastSeconds && seconds < CountedSeconds)
            PlayAudio(seconds > 0 ? BubbleSmileAudioType.Second : BubbleSmileAudioType.TimeIsUp);
        _lastSeconds = seconds;
    }

    private void PlayAudio(BubbleSmileAudioType type) => _sources[type].Play();

    private static AudioSource Source(string sound, float volume) => new() { Sound = sound, Volume = volume, PitchSpread = 0.05f, Overlaps = true };
}
