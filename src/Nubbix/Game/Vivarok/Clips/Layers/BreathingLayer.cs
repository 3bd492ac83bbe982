using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Breathing, slower when the pet is tired.</summary>
public sealed class BreathingLayer : IAnimationLayer<Dial>
{
    private float _breath;

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _breath = (_breath + delta / (3 + animator.GetFloat("Tiered"))) % 1;
        var breath = Swell(_breath, 1);
        pose[Dial.BellyOut] = 0.22f * breath;
        pose[Dial.Stretch] = 0.1f * breath;
        pose[Dial.FeelersBack] = 0.06f * breath;
    }
}
