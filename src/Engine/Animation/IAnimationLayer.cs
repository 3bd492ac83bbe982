namespace Engine;

/// <summary>One layer of an animator. Layers are applied in order; each can read and modify the pose from the earlier ones.</summary>
public interface IAnimationLayer<T> where T : struct, Enum
{
    void Apply(Pose<T> pose, Animator<T> animator, float delta);
}
