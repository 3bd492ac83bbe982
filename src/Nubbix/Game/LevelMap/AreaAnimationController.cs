namespace Nubbix.Game.LevelMap;

/// <summary>Settings of one blend shape's back-and-forth animation.</summary>
public sealed record KeyData
{
    public float BlendShapeMaxValue { get; init; } = 1;

    /// <summary>Seconds that the blend shape takes from one extreme to the other.</summary>
    public float Duration { get; init; } = 0.6f;
    public Ease EaseType { get; init; } = Ease.Linear;

    /// <summary>Starts at the maximum weight instead of 0.</summary>
    public bool InverseAnimation { get; init; }

    /// <summary>Adds a pause of one second before the forward movement and after the return.</summary>
    public bool LoopInterval { get; init; }
}

/// <summary>An animated mesh, with settings for each of its blend shapes.</summary>
public sealed record AnimationData(MeshRenderer Part, IReadOnlyList<KeyData> KeyDatas);

/// <summary>Loops the blend shape animations of the level map's scenery.</summary>
public sealed class AreaAnimationController(IReadOnlyList<AnimationData> animationDatas) : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    protected override void OnStart()
    {
        foreach (var data in animationDatas)
        {
            for (var i = 0; i < data.KeyDatas.Count; i++)
                Play(data.Part.Weights, i, data.KeyDatas[i]);
        }
    }

    private void Play(float[] weights, int shape, KeyData key)
    {
        var (from, to) = key.InverseAnimation ? (key.BlendShapeMaxValue, 0f) : (0, key.BlendShapeMaxValue);
        weights[shape] = from;
        _tweens.Sequence(this).Wait(key.LoopInterval ? 1 : 0)
            .Append(_tweens.To(this, from, to, key.Duration, weight => weights[shape] = weight).Ease(Ease.Linear))
            .Ease(key.EaseType).Loop(backAndForth: true);
    }
}
