namespace Nubbix.Game.Vivarok.View;

/// <summary>Facial expressions whose strength (weight) can be set on top of any animation. "Tiered" is a misspelling of "tired".</summary>
public enum BlendType { Happy, Sad, Hungry, Tiered, OpenMouth, CloseMouth }

public sealed class BlendsController(Animator<Dial> animator, Waits waits, Clock clock)
{
    private static readonly string[] Names = Enum.GetNames<BlendType>();

    // for each expression, a token that identifies the running animation of its weight; a new animation cancels the running one
    private readonly object?[] _animations = new object?[Names.Length];

    public void SetBlendWeight(BlendType type, float value)
    {
        _animations[(int)type] = null;
        animator.SetFloat(Names[(int)type], value);
    }

    /// <summary>Animates an expression's weight. withCurve is the easing function, from elapsed time to progress (both 0 to 1). Cancelling leaves the weight where it is.</summary>
    public Task AnimateBlendWeight(BlendType type, float toValue, float duration, Func<float, float>? withCurve = null, CancellationToken cancellation = default)
    {
        var animation = new object();
        _animations[(int)type] = animation;
        var flow = Animate(type, toValue, duration, withCurve ?? (share => share), () => _animations[(int)type] != animation || cancellation.IsCancellationRequested);
        waits.Forget(flow);
        return flow;
    }

    private async Task Animate(BlendType type, float toValue, float duration, Func<float, float> curve, Func<bool> isCancelled)
    {
        var name = Names[(int)type];
        var from = animator.GetFloat(name);
        for (var time = 0f; time < duration && !isCancelled(); time += clock.Delta)
        {
            animator.SetFloat(name, float.Lerp(from, toValue, curve(time / duration)));
            await waits.NextFrame();
        }
        if (!isCancelled())
            animator.SetFloat(name, toValue);
    }
}
