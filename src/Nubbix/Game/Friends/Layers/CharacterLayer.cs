using static Nubbix.Game.Friends.Joint;

namespace Nubbix.Game.Friends.Layers;

/// <summary>Scales the pose by the character's parameters, and plays its idle gesture (Character.Habit) now and then.</summary>
public sealed class CharacterLayer(Character character, Random random) : IAnimationLayer<Joint>
{
    private readonly ClipLayer<Joint> _habits = new(character.Habit) { IsAdditive = true };
    private float _untilHabit = random.Range(3, 9);
    private float _time = random.Range(0, 9);

    public void Apply(Pose<Joint> pose, Animator<Joint> animator, float delta)
    {
        _time += delta;
        var isFree = animator.Actions.Current is null;
        if (isFree && (_untilHabit -= delta) <= 0)
        {
            _habits.Play(character.Habit);
            _untilHabit = character.Habit.Length + random.Range(4, 10);
        }
        else if (!isFree && _habits.Current is not null)
        {
            _habits.Play(null, 0.12f);
        }

        pose[Hop] *= character.Lightness;
        pose[Stretch] *= character.Softness;
        pose[Lean] *= character.Swing;
        pose[Sway] *= character.Swing;
        pose[LeftArm] = Arm(pose[LeftArm]);
        pose[RightArm] = Arm(pose[RightArm]);
        pose[Lids] = Math.Max(pose[Lids], character.Drowsiness * (1 - Math.Clamp(pose[Wide], 0, 1)));
        _habits.Apply(pose, animator, delta);
        character.Always?.Invoke(pose, _time);
        RollOver(pose);
        pose[Lids] = Math.Clamp(pose[Lids], 0, 1);
    }

    /// <summary>Offsets a somersault so that it pivots around the body's centre instead of the feet, or cancels it if the character isn't a tumbler.</summary>
    private void RollOver(Pose<Joint> pose)
    {
        const float middle = 1.2f;
        if (!character.IsTumbler)
            pose[Roll] = 0;
        var (aside, up) = MathF.SinCos(float.DegreesToRadians(pose[Roll]));
        pose[Aside] += middle * aside;
        pose[Hop] += middle * (1 - up);
    }

    /// <summary>Adapts an arm angle in degrees to this character: 0 (hanging) becomes ArmsOut, 90 stays 90, and 180 (raised) becomes HighestArm.</summary>
    private float Arm(float angle) =>
        angle < 90 ? angle + character.ArmsOut * (1 - angle / 90) : 90 + (angle - 90) * (character.HighestArm - 90) / 90;
}
