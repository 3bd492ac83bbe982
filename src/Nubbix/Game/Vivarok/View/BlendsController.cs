namespace Nubbix.Game.Vivarok.View;

/// <summary>Expression weights that apply on top of any animation. "Tiered" is the weight for looking tired.</summary>
public enum BlendType { Happy, Sad, Hungry, Tiered, OpenMouth, CloseMouth }

public sealed class BlendsController(Animator<Dial> animator, Waits waits, Clock clock)
{
    private static readonly string[] Names = Enum.GetNames<BlendType>();

    // a token for each blend's running animation; a newer request cancels the older one
    private readonly object?[] _animations = new object?[Names.Length];

    public void SetBlendWeight(BlendType type, float value)
    {
        _animations[(int)type] = null;
        animator.SetFloat(Names[(int)type], value);
    }

    public Task AnimateBlendWeight(BlendType type, float toValue, float duration)
    {
        var animation = new object();
        _animations[(int)type] = animation;
        var flow = Animate(type, toValue, duration, animation);
        waits.Forget(flow);
        return flow;
    }

    private async Task Animate(BlendType type, float toValue, float duration, object animation)
    {
        var name = Names[(int)type];
        var from = animator.GetFloat(name);
        for (var time = 0f; time < duration; time += clock.Delta)
        {
            animator.SetFloat(name, float.Lerp(from, toValue, time / duration));
            await waits.NextFrame();
            if (_animations[(int)type] != animation)
                return;
        }
        animator.SetFloat(name, toValue);
    }
}
