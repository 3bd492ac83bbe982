using System.Numerics;
using Nubbix.Game.Services.GardenTools;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>One pot of the garden, with what grows in it.</summary>
public sealed class GardenPlantBehaviour(Collider collider, PlantAnimator animator, GardenPlantTimer timer) : Component
{
    private const float GrowInTime = 0.4f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly GardenTuning _tuning = null!;
    [Inject] private readonly GardenAudioManager _audio = null!;

    public PlantGrowth Growth { get; private set; } = PlantGrowth.Empty;

    /// <summary>What it will be when the seeds that are on their way have fallen; else what it is. -1 for none.</summary>
    public int PlantIndex { get; private set; } = -1;

    /// <summary>A tool is at work here, and no sign hides it.</summary>
    public bool IsBusy
    {
        get;
        set => timer.Node.IsActive = !(field = value);
    }

    public bool IsHitBy(Ray ray) => Node.IsActive && collider.Cast(ray) is not null;
    public bool IsReadyIconAt(Vector2 place) => timer.IsReadyIconAt(place);

    /// <summary>A hidden pot has no sign and can't be touched.</summary>
    public void SwitchVisibility(bool isVisible)
    {
        if (isVisible == Node.IsActive)
            return;
        Node.IsActive = timer.Node.IsActive = isVisible;
        if (!isVisible)
            return;
        Node.Scale = new Vector3(0.01f);
        _tweens.ScaleTo(Node, 1, GrowInTime).Ease(Ease.OutBack);
    }

    public bool Accepts(GardenToolType tool) => !IsBusy && Growth.Accepts(tool, _tuning.FertilizeCountLimit);

    /// <summary>As it was saved, and as it must have grown since.</summary>
    public void Restore(PlantGrowth growth) => Become(growth.CatchUp(Clock.UtcNow, _tuning.LiveTime), isAnimated: false);

    /// <summary>No other pot gets this kind now.</summary>
    public void Reserve(int kind) => PlantIndex = kind;

    public void Plant(int kind)
    {
        _audio.Play(GardenAudioClip.Dig);
        animator.Poof();
        Become(PlantGrowth.Plant(kind, _tuning.GrowTime(kind), Clock.UtcNow));
    }

    public void Fertilize()
    {
        _audio.Play(GardenAudioClip.Fertilize);
        animator.Sparkle();
        Become(Growth.Fertilize(_tuning.FertilizeCoef, Clock.UtcNow));
    }

    /// <summary>For as long as this frame lasts.</summary>
    public void Water() => Become(Growth.Water(TimeSpan.FromSeconds(Clock.Delta * _tuning.WateringCoef), Clock.UtcNow));

    /// <summary>Whatever was here is gone.</summary>
    public void Clear()
    {
        _audio.Play(Growth.State == PlantState.HarvestState ? GardenAudioClip.Cut : GardenAudioClip.Poof);
        animator.Poof();
        Become(PlantGrowth.Empty);
    }

    /// <summary>It needn't wait any longer.</summary>
    public void ForceSetHarvest()
    {
        if (Growth.IsGrowing)
            Become(Growth.Ripe());
    }

    /// <summary>How long the seeds in the player's hand would take here.</summary>
    public void Preview(int kind) => timer.Show(_tuning.GrowTime(kind));

    public void EndPreview() => timer.Show(Growth);

    public void Refuse()
    {
        PlantIndex = Growth.Kind;
        animator.ClickPotAnimation();
        _audio.Play(GardenAudioClip.NoAction);
    }

    protected override void OnUpdate()
    {
        var next = Growth.Next(Clock.UtcNow, _tuning.LiveTime);
        if (next != Growth)
            Become(next);
    }

    private void Become(PlantGrowth growth, bool isAnimated = true)
    {
        var isNewStage = growth.State != Growth.State;
        (Growth, PlantIndex) = (growth, growth.Kind);
        timer.Show(growth);
        if (!isNewStage && isAnimated)
            return;
        animator.Show(growth, isAnimated);
        if (isAnimated && growth.State > PlantState.SeedState)
            _audio.Play(GardenAudioClip.Grow);
    }
}
