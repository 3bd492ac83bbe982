using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Audio;

/// Lets the pet's movements be heard.
public sealed class VivarokAnimationsAudio(Content content) : Component
{
    private readonly Dictionary<string, AudioClip> _clips = new()
    {
        ["Chew"] = content.Load<AudioClip>("sounds/food/chew"),
        ["Yawn"] = content.Load<AudioClip>("sounds/pet/yawn"),
        ["Snore"] = content.Load<AudioClip>("sounds/pet/sleep"),
    };
    private Animator<Dial> _animator = null!;
    private AudioSource _audioSource = null!;
    private string? _movement;

    protected override void OnStart()
    {
        _audioSource = Node.Get<AudioSource>()!;
        _animator = Node.Get<VivarokView>()!.Animator;
        _animator.Reached += Play;
    }

    /// A sound doesn't outlast the movement that makes it.
    protected override void OnLateUpdate()
    {
        if (_movement is not null && _animator.Actions.Current?.Name != _movement)
            Stop();
    }

    protected override void OnDestroy()
    {
        if (_animator is not null)
            _animator.Reached -= Play;
    }

    private void Play(string moment)
    {
        if (!_clips.TryGetValue(moment, out var clip))
            return;
        _movement = _animator.Actions.Current?.Name;
        _audioSource.Clip = clip;
        _audioSource.Play();
    }

    private void Stop()
    {
        _movement = null;
        _audioSource.Stop();
    }
}
