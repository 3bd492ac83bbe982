using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.View.Dial;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>
/// Adds the moves of another layer to the pose. The more a move bends a limb, the more the limb leaves its earlier pose, so that both together never bend it too far.
/// </summary>
public sealed class MoveLayer(IAnimationLayer<Dial> moves) : IAnimationLayer<Dial>
{
    private static readonly Dial[] Arms = [ArmsUp, ArmsDown, ArmsBelly, ArmsForward, ArmsCrossed, LeftArmUp, RightArmUp, LeftPawAtFeeler];

    /// <summary>Dials that bend the same limb.</summary>
    private static readonly Dial[][] Limbs =
    [
        Arms,
        [FeelersDown, FeelersUp, FeelersBack, FeelersForward, LeftFeelerDown, RightFeelerDown],
        [Squash, Stretch, Slump],
        [BellyOut, BellyIn],
    ];

    /// <summary>The limbs, and each remaining dial by itself.</summary>
    private static readonly Dial[][] Parts = [.. Limbs, .. Enum.GetValues<Dial>().Except(Limbs.SelectMany(dials => dials)).Select(dial => new[] { dial })];

    private readonly Pose<Dial> _move = new();

    public void Apply(Pose<Dial> pose, Animator<Dial> animator, float delta)
    {
        _move.Clear();
        moves.Apply(_move, animator, delta);
        foreach (var dials in Parts)
        {
            var share = 0f;
            foreach (var dial in dials)
                share += Math.Abs(_move[dial]);
            foreach (var dial in dials)
            {
                pose[dial] *= Math.Max(0, 1 - share);
                // a paw can't be in two places, so a small move elsewhere is enough to take it away
                if (dials == Arms)
                    pose[dial] *= 1 - Motion.Ramp(share - _move[dial], 0, 0.3f);
            }
        }
        pose.Add(_move, 1);
    }
}
