using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>A series of grime masks from least to most dirty, each containing the one before.</summary>
public sealed record DirtMaskVariant(IReadOnlyList<Texture> DirtinessLevels);

/// <summary>Shows grime on the pet's skin, in stages, as the washing property falls below 50%.</summary>
public sealed class DirtTextureVisualizer(
    IReadOnlyList<DirtMaskVariant> maskVariants, VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus, Tweens tweens, Random random)
    : AbstractPropertyVisualizer<WashingProperty>(vivarok, propertiesService, signalBus)
{
    private const int Levels = 5;
    private const float JumpFrom = 0.1f;

    private int _variant = random.Next(maskVariants.Count);
    private int _level = -1;
    private float? _prevProgress;
    private Tween? _change;

    protected override void HandlePropertyLevelChange(float level, float oldLevel)
    {
        var progress = Property!.Progress;
        _prevProgress ??= progress;
        if (_change is { IsRunning: true })
            return;

        if (Math.Abs(progress - _prevProgress.Value) > JumpFrom)
            _change = tweens.To(View!, _prevProgress.Value, progress, Math.Abs(progress - _prevProgress.Value), Apply).OnDone(CatchUp);
        else
            Apply(progress);
        _prevProgress = progress;
    }

    /// <summary>Applies any change of the washing property that was ignored while the grime was being animated.</summary>
    private void CatchUp()
    {
        _change = null;
        HandlePropertyLevelChange(0, 0);
    }

    private void Apply(float progress)
    {
        const float width = 1f / Levels;
        var clean = MathExtensions.Remap(progress, 0, 0.5f, 0, 1);
        var step = (int)(clean / width + 0.01f);
        var material = View!.Renderer.Material;
        material.Set("_DirtMaskLerp", MathExtensions.Remap(clean, step * width, (step + 1) * width, 0, 1));

        var level = Math.Clamp(Levels - 1 - step, 0, Levels - 1);
        if (level != _level)
        {
            _level = level;
            material.Set("_DirtMaskFrom", MaskAt(level - 1));
            material.Set("_DirtMaskTo", MaskAt(level - 2));
        }
        // once the pet is clean, pick a new pattern for the next time
        if (clean >= 1)
            _variant = random.Next(maskVariants.Count);
    }

    private Texture MaskAt(int index) => index < 0 ? SkinMaterial.Clean : maskVariants[_variant].DirtinessLevels[index];
}

public static class DirtTextureVisualizerInstaller
{
    public static void Install(Container container, IReadOnlyList<DirtMaskVariant> maskVariants) => container.Single<DirtTextureVisualizer>(maskVariants);
}
