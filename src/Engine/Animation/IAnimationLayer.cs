namespace Engine;

/// <summary>A part of an animator's work. Later layers see, and may change, what the earlier ones have made.</summary>
public interface IAnimationLayer<T> where T : struct, Enum
{
    void Apply(Pose<T> pose, Animator<T> animator, float delta);
}
