namespace Nubbix.Game.Vivarok.Home;

/// <summary>What can be heard in the home.</summary>
public sealed record HomeSounds(AudioSource Music, AudioSource Eating, IReadOnlyList<AudioSource> Squish, IReadOnlyList<AudioSource> AfterFood)
{
    public static HomeSounds Build(Node root, Content content)
    {
        var sounds = root.Add(new Node("Sounds"));
        return new HomeSounds(
            Add(new AudioSource { Bus = AudioMixer.Music, Priority = 0 }),
            Add(new AudioSource()),
            [.. Numbered("sounds/pet/phrase/squish", 5).Select(clip => Add(new AudioSource { Clip = clip }))],
            [Add(new AudioSource())]);

        AudioSource Add(AudioSource source)
        {
            sounds.Add(new Node("Source", source));
            return source;
        }

        IEnumerable<AudioClip> Numbered(string name, int count) => Enumerable.Range(1, count).Select(number => content.Load<AudioClip>($"{name}-{number}"));
    }
}
