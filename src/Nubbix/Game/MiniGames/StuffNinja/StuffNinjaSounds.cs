using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Plays the slicing game's sound effects, except those of the slices.</summary>
public sealed class StuffNinjaSounds : Component
{
    /// <summary>Pitch increase per hit on an alarm clock and per item in a combo.</summary>
    private const float PitchStep = 0.07f;
    private const int HighestHit = 12;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly SpawningManager _spawning = null!;
    [Inject] private readonly HitPointsManager _hitPoints = null!;

    protected override void OnWake()
    {
        var (fly, miss, hit) = (Add("throw", spread: 0.12f), Add("miss"), Add("hit"));
        var (ring, combo) = (Add("ring"), Add("combo"));

        _spawning.OnSpawn.AddListener(_ => fly.Play());
        _signals.Subscribe<SpecialItemSlicingSignal>(() => combo.Play());
        _signals.Subscribe<SpecialItemStartSignal>(() => ring.Play());
        _signals.Subscribe<SpecialItemHitSignal>(strike =>
        {
            hit.Pitch = 1 + PitchStep * Math.Min(strike.HitsCount, HighestHit);
            hit.Play();
        });
        _signals.Subscribe<ComboSignal>(several =>
        {
            combo.Pitch = 1 + PitchStep * (several.Count - 2);
            combo.Play();
        });
        _hitPoints.OnLoss.AddListener(_ => miss.Play());
    }

    private AudioSource Add(string name, float spread = 0) => Node.Add(new AudioSource { Sound = $"sounds/ninja/{name}", Volume = 0.7f, PitchSpread = spread });
}
