namespace Nubbix.Game.LevelMap;

/// <summary>How one of a part's own shapes comes and goes.</summary>
public sealed record KeyData
{
    public float BlendShapeMaxValue { get; init; } = 1;

    /// <summary>Seconds of one way.</summary>
    public float Duration { get; init; } = 0.6f;
    public Ease EaseType { get; init; } = Ease.Linear;

    /// <summary>Begins at its most.</summary>
    public bool InverseAnimation { get; init; }

    /// <summary>Rests for a second after each way.</summary>
    public bool LoopInterval { get; init; }
}

/// <summary>A part that moves, with a key for each of its shapes.</summary>
public sealed record AnimationData(MeshRenderer Part, IReadOnlyList<KeyData> KeyDatas);

/// <summary>Lets the land live: all shapes come and go for ever.</summary>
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
        _tweens.Sequence(this).Wait(key.LoopInterval ? 1 : 0)
            .Append(_tweens.To(this, from, to, key.Duration, weight => weights[shape] = weight).Ease(Ease.Linear))
            .Ease(key.EaseType).Loop(backAndForth: true);
    }
}
