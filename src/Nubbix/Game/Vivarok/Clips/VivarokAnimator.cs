using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Builds the pet's animator from its layers, in order: resting pose, feelings, idle moves, the current action, tickling, mouth, gaze, breathing and blinking.</summary>
public static class VivarokAnimator
{
    public static Animator<Dial> Create(Random random, GazeLayer gaze, IdleMovesLayer idleMoves)
    {
        var actions = new ClipLayer<Dial>(Actions.All);
        var animator = new Animator<Dial>(
            new ClipLayer<Dial>(RestingPoses.All), new MoveLayer(new FeelingsLayer()), new MoveLayer(idleMoves), actions, new TickleLayer(),
            new MouthLayer(), gaze, new MoveLayer(new BreathingLayer()), new BlinkingLayer(random))
        {
            Actions = actions,
            Transitions = Actions.Transitions,
        };
        animator.CrossFade("STATIC_HappyMax", 0);
        return animator;
    }
}
