/*
 * Turns washing events into sound. Initialize creates the audio sources under one node and
 * subscribes to the events, which drive everything afterwards. Rubbing and rain loop from their
 * start event to their end event, while soaping and popped bubbles share a set of short pops.
 */
namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Plays the washing sounds: rubbing, foam pops that rise in pitch with the progress, rain and popped bubbles.</summary>
public sealed class WashingSounds(Scene scene, SoapingManager soaping, SoapingInputProcessor soap, ShoweringInputProcessor showering, BubblesPopInputProcessor popping, Clock clock, Random random)
    : IInitializable
{
    private const int Pops = 4;

    /// <summary>Minimum seconds between two pops while soaping; closer ones would merge into a crackle.</summary>
    private const double PopCooldown = 0.06;

    private readonly Node _node = scene.Root.Add(new Node("Sounds"));
    private AudioSource _rub = null!, _rain = null!;
    private AudioSource[] _pops = [];
    private float _covered;
    private double _nextPop;

    public void Initialize()
    {
        _rub = _node.Add(new AudioSource { Sound = "sounds/bath/rub", Loop = true, Volume = 0.8f });
        _rain = _node.Add(new AudioSource { Sound = "sounds/bath/rain", Loop = true });
        _pops = [.. Enumerable.Range(1, Pops).Select(i => _node.Add(new AudioSource { Sound = $"sounds/bath/bubble-{i}", PitchSpread = 0.08f }))];
        soaping.OnSoaping.AddListener(OnSoaping);
        soap.OnSoapDragEnd.AddListener(_ => _rub.Stop());
        showering.OnShoweringStart.AddListener(() => _rain.Play());
        showering.OnShoweringEnd.AddListener(_rain.Stop);
        popping.OnBubblePop.AddListener(() => Pop(1));
    }

    private void OnSoaping()
    {
        if (!_rub.IsPlaying)
            _rub.Play();
        // OnSoaping fires before AddBubble shows its bubbles, so this is the coverage left by
        // earlier calls and a pop follows one call later.
        var covered = soaping.Progress;
        if (covered > _covered && clock.Time >= _nextPop)
        {
            _nextPop = clock.Time + PopCooldown;
            // Pitch runs from 0.8 at no coverage to 1.5 at full; half coverage gives 1.15.
            Pop(0.8f + 0.7f * covered);
        }
        // Stored even without a pop, so growth during the cooldown isn't sounded later, and a drop
        // in coverage lets the next wash pop again.
        _covered = covered;
    }

    private void Pop(float pitch)
    {
        var source = _pops[random.Next(Pops)];
        source.Pitch = pitch;
        source.Play();
    }
}
