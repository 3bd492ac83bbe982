using Nubbix.Game.Vivarok.StateMachine;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>How much the pet likes a food.</summary>
public enum ReactionType { Incredible, Good, Bad, Worst }

/// <summary>Base for classes that make the pet speak. A phrase is dropped if the pet's current state ignores it.</summary>
public abstract class BasePhrasesManager(VivarokInstance instance) : IInitializable
{
    private const float EnergyPhrase = -40, OpenMouthCoefficient = 1.2f;

    protected VivarokInstance Instance => instance;

    public abstract void Initialize();

    protected void PlayPhrase(AudioSource source) => instance.StateMachine!.ProcessInput(new SpeakingInput(source, EnergyPhrase, OpenMouthCoefficient));
}

public abstract class PhrasesManagerWithOneAudioSource(VivarokInstance instance, AudioSource audioSource) : BasePhrasesManager(instance)
{
    protected void PlayPhrase() => PlayPhrase(audioSource);
}

/// <summary>Base for phrase managers that pick each phrase from a list of audio sources.</summary>
public abstract class PhrasesManagerWithPull(VivarokInstance instance, IReadOnlyList<AudioSource> sources) : BasePhrasesManager(instance)
{
    protected AudioSource[] Sources { get; } = [.. sources];

    protected void PlayPhrase()
    {
        if (TrySelectPhrase() is { } source)
            PlayPhrase(source);
    }

    protected abstract AudioSource? TrySelectPhrase();
}

public abstract class PhrasesManagerWithPullByOrder(VivarokInstance instance, IReadOnlyList<AudioSource> sources) : PhrasesManagerWithPull(instance, sources)
{
    protected int CurrentIndex { get; private set; }

    protected override AudioSource? TrySelectPhrase() => Sources[CurrentIndex++ % Sources.Length];
}

/// <summary>
/// Plays the next phrase of the list, or stays silent and keeps that phrase for the next call. The probability of a phrase starts at procChance and grows with each
/// silent call.
/// </summary>
public abstract class PhrasesManagerWithPullByOrderProc(float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random)
    : PhrasesManagerWithPullByOrder(instance, sources)
{
    private readonly PseudoRandomProc _randomProc = new(random, procChance);

    protected override AudioSource? TrySelectPhrase() => _randomProc.Proc() ? base.TrySelectPhrase() : null;
}

/// <summary>Plays phrases in shuffled order, each once before any repeats.</summary>
public abstract class PhrasesManagerWithPullByRandom : PhrasesManagerWithPullByOrder
{
    protected PhrasesManagerWithPullByRandom(VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random) : base(instance, sources)
    {
        Random = random;
        Random.Shuffle(Sources);
    }

    protected Random Random { get; }

    protected override AudioSource? TrySelectPhrase()
    {
        if (CurrentIndex > 0 && CurrentIndex % Sources.Length == 0)
            Random.Shuffle(Sources);
        return base.TrySelectPhrase();
    }
}

public abstract class PhrasesManagerWithPullByRandomProc(float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random)
    : PhrasesManagerWithPullByRandom(instance, sources, random)
{
    private readonly PseudoRandomProc _randomProc = new(random, procChance);

    protected override AudioSource? TrySelectPhrase() => _randomProc.Proc() ? base.TrySelectPhrase() : null;
}
