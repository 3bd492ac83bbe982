using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>
/// Puts the pet's movements together: a resting pose, coloured by feelings and small moves; over it whatever the pet does;
/// and what never stops: mouth, eyes, breath.
/// </summary>
public static class VivarokAnimator
{
    public static Animator<Dial> Create(Random random, GazeLayer gaze, IdleMovesLayer idleMoves)
    {
        var actions = new ClipLayer<Dial>(Actions.All);
        var animator = new Animator<Dial>(
            new ClipLayer<Dial>(RestingPoses.All), new FeelingsLayer(), idleMoves, actions, new TickleLayer(),
            new MouthLayer(), gaze, new BreathingLayer(), new BlinkingLayer(random))
        {
            Actions = actions,
            Transitions = Actions.Transitions,
        };
        animator.CrossFade("STATIC_HappyMax", 0);
        return animator;
    }
}
