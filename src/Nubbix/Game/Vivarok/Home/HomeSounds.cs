/*
 * Creates the home scene's audio sources, each on its own child of one "Sounds" node, and returns
 * them grouped by use. Phrase sources get their clips here, while the music, eating and after-food
 * sources start without one.
 */
namespace Nubbix.Game.Vivarok.Home;

/// <summary>The audio sources of the home scene.</summary>
public sealed record HomeSounds(AudioSource Music, AudioSource Eating, IReadOnlyList<AudioSource> Squish, IReadOnlyList<AudioSource> AfterFood, IReadOnlyList<AudioSource> Dress)
{
    public static HomeSounds Build(Node root, Content content)
    {
        var sounds = root.Add(new Node("Sounds"));
        return new HomeSounds(
            Add(new AudioSource { Bus = AudioMixer.Music, Priority = 0 }),
            Add(new AudioSource()),
            Phrases("squish", 5),
            [Add(new AudioSource())],
            Phrases("dress", 4));

        // Clip numbers start at 1, so Phrases("dress", 4) needs the clips dress-1 to dress-4.
        IReadOnlyList<AudioSource> Phrases(string pool, int count) =>
            [.. Enumerable.Range(1, count).Select(number => Add(new AudioSource { Clip = content.Load<AudioClip>($"sounds/pet/phrase/{pool}-{number}") }))];

        AudioSource Add(AudioSource source)
        {
            sounds.Add(new Node("Source", source));
            return source;
        }
    }
}
