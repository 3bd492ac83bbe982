using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Happy, sad, hungry and tired expressions, each as strongly as its animator parameter says.</summary>
public sealed class FeelingsLayer : IAnimationLayer<Dial>
{
    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        var (happy, sad) = (animator.GetFloat("Happy"), animator.GetFloat("Sad"));
        var (hungry, tired) = (animator.GetFloat("Hungry"), animator.GetFloat("Tiered"));
        // squared, so that the sad look fades faster than the mood improves
        sad *= sad;
        pose[Dial.Smile] = 0.35f * happy;
        pose[Dial.CheeksUp] = 0.25f * happy;
        pose[Dial.FeelersUp] = 0.3f * happy;
        pose[Dial.Frown] = 0.3f * sad;
        pose[Dial.BrowsWorried] = 0.35f * sad;
        pose[Dial.FeelersDown] = 0.15f * sad + 0.2f * tired;
        pose[Dial.BellyIn] = 0.25f * hungry;
        pose[Dial.Lids] = 0.15f * tired;
        pose[Dial.Slump] = 0.12f * tired;
    }
}
