using System.Numerics;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Shows and animates a pot, empty or planted. Each plant kind has its own pot model.</summary>
public sealed class PlantAnimator(Node emptyPot, ParticleSystem dust, ParticleSystem leaves, ParticleSystem sparkles) : Component
{
    private static readonly Vector3 Squeeze = new(-0.2f, 0.2f, 0);

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private PlantView? _view;
    private bool _hasHeldPlant;

    /// <summary>Shows the pot's plant. Only the stages after the sprout are animated.</summary>
    public void Show(PlantGrowth growth, bool isAnimated)
    {
        isAnimated &= growth.State > PlantState.SproutState;
        if (_view?.Kind != growth.Kind)
        {
            _view?.Node.Destroy();
            _view = growth.Kind < 0 ? null : Node.Add(new Node("Plant", new PlantView(_content, growth.Kind))).Get<PlantView>();
        }
        emptyPot.IsActive = _view is null;
        _hasHeldPlant |= _view is not null;
        _view?.SetStage(growth.State, isAnimated);
        if (!growth.IsGrowing)
            sparkles.Stop();
        if (!isAnimated)
            return;
        leaves.Play();
        ClickPotAnimation();
    }

    /// <summary>Squeezes the pot, unless it hasn't held a plant since the garden was opened.</summary>
    public void ClickPotAnimation()
    {
        if (!_hasHeldPlant)
            return;
        _tweens.Complete(Node);
        _tweens.Punch(Node, Squeeze, 0.2f);
    }

    public void Poof() => dust.Play();

    /// <summary>Lets a fertilized or watered plant sparkle until it is ripe. Starts with a burst, unless it sparkles already and isNew is false.</summary>
    public void Sparkle(bool isNew = false)
    {
        if (isNew || !sparkles.IsPlaying)
            sparkles.Play();
    }

    protected override void OnWake() => Node.Add(emptyPot);
}
