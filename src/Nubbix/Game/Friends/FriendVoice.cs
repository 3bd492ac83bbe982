namespace Nubbix.Game.Friends;

/// <summary>Plays sounds for the animation events of the Friend on the same node. Mini games with their own sounds don't add this component.</summary>
public sealed class FriendVoice : Component
{
    [Inject] private readonly Content _content = null!;

    private readonly Dictionary<string, AudioClip> _sounds = [];
    private readonly AudioSource _source = new() { PitchSpread = 0.05f, Volume = 0.7f };

    public string Bus { init => _source.Bus = value; }

    protected override void OnStart()
    {
        foreach (var eventName in new[] { "Jump", "Land", "Cheer", "Gasp", "Snore", "Appear" })
            _sounds[eventName] = _content.Load<AudioClip>($"sounds/friends/{eventName.ToLowerInvariant()}");
        var friend = Node.Get<Friend>()!;
        Node.Add(_source);
        _source.Pitch = friend.Character.Voice;
        friend.Animator.Reached += PlayEventSound;
    }

    private void PlayEventSound(string eventName)
    {
        if (!_sounds.TryGetValue(eventName, out var sound))
            return;
        _source.Clip = sound;
        _source.Play();
    }
}
