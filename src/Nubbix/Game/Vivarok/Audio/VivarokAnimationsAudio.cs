using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Audio;

/// <summary>Plays sounds for the pet's animation events.</summary>
public sealed class VivarokAnimationsAudio(Content content) : Component
{
    [Inject] private readonly Random _random = null!;

    // for each animation event: the probability of a sound, and the clips to choose from
    private readonly Dictionary<string, (float Chance, AudioClip[] Clips)> _sounds = new()
    {
        ["Chew"] = (1, [content.Load<AudioClip>("sounds/food/chew")]),
        ["Yawn"] = (1, [content.Load<AudioClip>("sounds/pet/yawn")]),
        ["Snore"] = (1, [content.Load<AudioClip>("sounds/pet/sleep")]),
        ["Wake"] = (1, Phrases(content, "greet")),
        ["Refuse"] = (1, Phrases(content, "refuse")),
        ["Hunger"] = (0.2f, Phrases(content, "hungry")),
        ["Tiredness"] = (0.2f, Phrases(content, "sleepy")),
        ["Rumble"] = (0.3f, [content.Load<AudioClip>("sounds/pet/belly")]),
        ["Land"] = (1, [content.Load<AudioClip>("sounds/pet/land")]),
    };
    private Animator<Dial> _animator = null!;
    private AudioSource _audioSource = null!;
    private string? _clipName;

    protected override void OnStart()
    {
        _audioSource = Node.Get<AudioSource>()!;
        _animator = Node.Get<VivarokView>()!.Animator;
        _animator.Reached += Play;
    }

    /// <summary>Stops the sound when the animation that started it has ended.</summary>
    protected override void OnLateUpdate()
    {
        if (_audioSource.IsPlaying && _animator.Actions.Current?.Name != _clipName)
            _audioSource.Stop();
    }

    private void Play(string eventName)
    {
        if (!_sounds.TryGetValue(eventName, out var sound) || _random.NextSingle() >= sound.Chance)
            return;
        _clipName = _animator.Actions.Current?.Name;
        _audioSource.Clip = sound.Clips[_random.Next(sound.Clips.Length)];
        _audioSource.Play();
    }

    private static AudioClip[] Phrases(Content content, string pool) =>
        [.. Enumerable.Range(1, 4).Select(number => content.Load<AudioClip>($"sounds/pet/phrase/{pool}-{number}"))];
}
