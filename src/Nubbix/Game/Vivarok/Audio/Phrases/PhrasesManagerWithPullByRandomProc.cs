using Nubbix.Game.Vivarok.StateMachine;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>What the pet thinks of a food.</summary>
public enum ReactionType { Incredible, Good, Bad, Worst }

/// <summary>Lets the pet say something now and then. All phrases of a pool are heard once, in shuffled order, before one comes again.</summary>
public abstract class PhrasesManagerWithPullByRandomProc : IInitializable
{
    private const float EnergyPhrase = -40, OpenMouthCoefficient = 1.2f;

    private readonly AudioSource[] _sources;
    private readonly PseudoRandomProc _randomProc;
    private readonly Random _random;
    private int _currentIndex;

    protected PhrasesManagerWithPullByRandomProc(float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random)
    {
        (Instance, _sources, _random) = (instance, [.. sources], random);
        _randomProc = new PseudoRandomProc(random, procChance);
        _random.Shuffle(_sources);
    }

    protected VivarokInstance Instance { get; }
    protected Random Random => _random;

    public abstract void Initialize();

    /// <summary>If chance wants it, and the pet has nothing better to do.</summary>
    protected void PlayPhrase()
    {
        if (TrySelectPhrase() is { } source)
            Instance.StateMachine!.ProcessInput(new SpeakingInput(source, EnergyPhrase, OpenMouthCoefficient));
    }

    protected virtual AudioSource? TrySelectPhrase()
    {
        if (!_randomProc.Proc())
            return null;
        if (_currentIndex >= _sources.Length)
        {
            _currentIndex = 0;
            _random.Shuffle(_sources);
        }
        return _sources[_currentIndex++];
    }
}
