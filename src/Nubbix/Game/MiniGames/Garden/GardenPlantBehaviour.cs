using System.Numerics;
using Nubbix.Game.Services.GardenTools;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>One pot of the garden and its plant.</summary>
public sealed class GardenPlantBehaviour(Collider collider, PlantAnimator animator, GardenPlantTimer timer) : Component
{
    /// <summary>Seconds in which the pot appears or disappears.</summary>
    private const float VisibilityTime = 0.4f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly GardenTuning _tuning = null!;
    [Inject] private readonly GardenAudioManager _audio = null!;

    private bool _isVisible = true;

    public PlantGrowth Growth { get; private set; } = PlantGrowth.Empty;

    /// <summary>The plant's kind, or the kind reserved while seeds are being sown. -1 for none.</summary>
    public int PlantIndex { get; private set; } = -1;

    /// <summary>True while a tool works in this pot. The timer is hidden meanwhile so that it doesn't cover the tool.</summary>
    public bool IsBusy
    {
        get;
        set => timer.Node.IsActive = !(field = value);
    }

    public bool IsHitBy(Ray ray) => _isVisible && collider.Cast(ray) is not null;
    public bool IsReadyIconAt(Vector2 place) => timer.IsReadyIconAt(place);

    /// <summary>Shows or hides the pot and its timer. A hidden pot takes no input.</summary>
    public void SwitchVisibility(bool isVisible, bool skipAnimation = false)
    {
        if (isVisible == _isVisible)
            return;
        _isVisible = timer.Node.IsActive = isVisible;
        _tweens.Kill(Node);
        (Node.IsActive, Node.Scale) = (true, new Vector3(isVisible ? 0.01f : 1));
        var change = _tweens.ScaleTo(Node, isVisible ? 1 : 0.01f, VisibilityTime).Ease(isVisible ? Ease.OutBack : Ease.InBack).OnDone(() => Node.IsActive = isVisible);
        if (skipAnimation)
            change.Complete();
    }

    public bool Accepts(GardenToolType tool) => !IsBusy && Growth.Accepts(tool, _tuning.FertilizeCountLimit);

    /// <summary>Restores a saved plant and advances it to the current time.</summary>
    public void Restore(PlantGrowth growth)
    {
        SetGrowth(growth.CatchUp(Clock.UtcNow, _tuning.LiveTime), isAnimated: false);
        if (Growth.FertilizeCount > 0)
            animator.Sparkle();
    }

    /// <summary>Reserves a plant kind so that no other pot gets it.</summary>
    public void Reserve(int kind) => PlantIndex = kind;

    public void Plant(int kind)
    {
        _audio.Play(GardenAudioClip.Dig);
        animator.Poof();
        SetGrowth(PlantGrowth.Plant(kind, _tuning.GrowTime(kind), Clock.UtcNow));
    }

    public void Fertilize()
    {
        _audio.Play(GardenAudioClip.Fertilize);
        animator.Sparkle(isNew: true);
        SetGrowth(Growth.Fertilize(_tuning.FertilizeCoef, Clock.UtcNow));
    }

    /// <summary>Applies one frame of watering.</summary>
    public void Water()
    {
        animator.Sparkle();
        SetGrowth(Growth.Water(TimeSpan.FromSeconds(Clock.Delta * _tuning.WateringCoef), Clock.UtcNow));
    }

    /// <summary>Removes the plant from the pot.</summary>
    public void Clear()
    {
        _audio.Play(Growth.State == PlantState.HarvestState ? GardenAudioClip.Cut : GardenAudioClip.Dig);
        animator.Poof();
        SetGrowth(PlantGrowth.Empty);
    }

    /// <summary>Ripens the pot's plant at once. A dead one is planted anew first.</summary>
    public void ForceSetHarvest()
    {
        if (Growth.State == PlantState.DeadState)
            Plant(PlantIndex);
        if (Growth.IsGrowing)
            Grow(Growth.Ripe());
    }

    /// <summary>Shows the grow time of a plant kind on the timer while seeds are held over the pot.</summary>
    public void Preview(int kind) => timer.Show(_tuning.GrowTime(kind));

    public void EndPreview() => timer.Show(Growth);

    /// <summary>Squeezes the pot when a tool is used on it.</summary>
    public void Click() => animator.ClickPotAnimation();

    public void Refuse()
    {
        PlantIndex = Growth.Kind;
        Click();
        _audio.Play(GardenAudioClip.NoAction);
    }

    protected override void OnUpdate()
    {
        var next = Growth.Next(Clock.UtcNow, _tuning.LiveTime);
        if (next != Growth)
            Grow(next);
    }

    /// <summary>Advances the plant, with a sound for each new stage after the sprout.</summary>
    private void Grow(PlantGrowth growth)
    {
        if (growth.State != Growth.State && growth.State > PlantState.SproutState)
            _audio.Play(GardenAudioClip.Grow);
        SetGrowth(growth);
    }

    private void SetGrowth(PlantGrowth growth, bool isAnimated = true)
    {
        var isNewStage = growth.State != Growth.State;
        (Growth, PlantIndex) = (growth, growth.Kind);
        timer.Show(growth);
        if (isNewStage || !isAnimated)
            animator.Show(growth, isAnimated);
    }
}
