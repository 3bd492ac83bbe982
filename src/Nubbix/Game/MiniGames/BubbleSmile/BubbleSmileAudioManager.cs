using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile;

public enum BubbleSmileAudioType { Pick, Swap, Fall, Match, Second, TimeIsUp }

/// <summary>Plays the board's sounds from a pool of sources, so that a sound never cuts off the previous one.</summary>
public sealed class BubbleSmileAudioManager : Component
{
    private const int CountedSeconds = 5;

    private static readonly Dictionary<BubbleSmileAudioType, (string Sound, float Volume)> Sounds = new()
    {
        [BubbleSmileAudioType.Pick] = ("sounds/bubbles/pick", 0.8f),
        [BubbleSmileAudioType.Swap] = ("sounds/bubbles/swap", 0.8f),
        [BubbleSmileAudioType.Fall] = ("sounds/bubbles/fall", 0.4f),
        [BubbleSmileAudioType.Match] = ("sounds/bubbles/match", 0.7f),
        [BubbleSmileAudioType.Second] = ("sounds/ui/count", 0.8f),
        [BubbleSmileAudioType.TimeIsUp] = ("sounds/signal/missed", 0.8f),
    };

    private readonly Dictionary<BubbleSmileAudioType, List<AudioSource>> _sourcesCache = Sounds.ToDictionary(sound => sound.Key, _ => new List<AudioSource>());

    [Inject] private readonly Level _level = null!;
    [Inject] private readonly TimerManager _time = null!;

    private int _lastSeconds;

    protected override void OnWake()
    {
        foreach (var type in Sounds.Keys)
            CreateAndCache(type);
        _level.OnPick.AddListener(() => PlayAudio(BubbleSmileAudioType.Pick));
        _level.OnSwap.AddListener(() => PlayAudio(BubbleSmileAudioType.Swap));
        _level.OnFill.AddListener(() => PlayAudio(BubbleSmileAudioType.Fall));
        _level.OnMatch.AddListener(_ => PlayAudio(BubbleSmileAudioType.Match));
    }

    /// <summary>Plays a tick for each of the timer's last seconds, and another sound when the time is up.</summary>
    protected override void OnUpdate()
    {
        var seconds = (int)MathF.Ceiling(_time.Timer.TimeLeft);
        if (seconds < _lastSeconds && seconds < CountedSeconds)
            PlayAudio(seconds > 0 ? BubbleSmileAudioType.Second : BubbleSmileAudioType.TimeIsUp);
        _lastSeconds = seconds;
    }

    private void PlayAudio(BubbleSmileAudioType type) => (_sourcesCache[type].Find(source => !source.IsPlaying) ?? CreateAndCache(type)).Play();

    private AudioSource CreateAndCache(BubbleSmileAudioType type)
    {
        var source = new AudioSource { Sound = Sounds[type].Sound, Volume = Sounds[type].Volume, PitchSpread = 0.05f };
        _sourcesCache[type].Add(source);
        return Node.Add(source);
    }
}
