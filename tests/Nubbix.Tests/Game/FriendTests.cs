using Nubbix.Game.Friends;
using Nubbix.Game.Friends.Clips;

namespace Nubbix.Tests.Game;

public class FriendTests
{
    [Fact]
    public void Every_friend_plays_an_animation_for_every_trigger()
    {
        var stage = new Stage([.. Characters.All.Select(character => new Friend(character))]);
        using var host = new HeadlessHost(stage);
        host.Step();
        foreach (var trigger in FriendTriggers.Transitions.Where(t => t.To is not null && t.From is null && t.Trigger != t.To).Select(t => t.Trigger))
        {
            Assert.All(stage.Friends, friend => friend.Animator.SetTrigger(trigger));
            host.Step(0.01f);
            Assert.All(stage.Friends, friend => Assert.True(friend.Animator.Actions.Current is not null, $"{friend.Character.Name} has no animation for {trigger}"));
            host.Run(2);
            Assert.All(stage.Friends.SelectMany(friend => friend.Node.GetInChildren<MeshRenderer>()),
                part => Assert.True(float.IsFinite(part.Node.World.GetDeterminant()) && part.Node.WorldPosition.Length() < 8, $"{part.Node.Path} during {trigger}"));
        }
    }

    [Fact]
    public void Every_clip_is_continuous_including_at_its_loop_point()
    {
        Joint[] turns =
        [
            Joint.Spin, Joint.Roll, Joint.Lean, Joint.Bow, Joint.Twist, Joint.LeftArm, Joint.RightArm, Joint.LeftArmForth, Joint.RightArmForth,
            Joint.LeftToes, Joint.RightToes, Joint.TopAside, Joint.TopForth,
        ];
        var (before, now) = (new Pose<Joint>(), new Pose<Joint>());
        foreach (var clip in (AnimationClip<Joint>[])[Feelings.Idle, .. Steps.All, .. Feelings.All, .. Characters.All.Select(character => character.Habit)])
        {
            before.Clear();
            clip.At(before, clip.Loops ? clip.Length - 0.001f : 0);
            for (var t = 0f; t < clip.Length; t += 0.005f)
            {
                now.Clear();
                clip.At(now, t);
                foreach (var joint in Enum.GetValues<Joint>())
                {
                    var change = Math.Abs(now[joint] - before[joint]);
                    var isSmooth = turns.Contains(joint) ? Math.Min(change, Math.Abs(360 - change)) < 12 : change < 0.15f; // angles wrap around at 360 degrees
                    Assert.True(isSmooth, $"{clip.Name}: {joint} jumps by {change} at {t:F2} s");
                }
                before.Set(now);
            }
        }
    }

    [Fact]
    public void A_friend_that_joins_a_dance_late_is_in_step_and_the_dance_resumes_after_a_cheer()
    {
        var beats = 0f;
        var (first, second) = (new Friend("Peppy") { Music = () => beats }, new Friend("Peppy") { Music = () => beats });
        using var host = new HeadlessHost(new Stage([first, second]));
        host.Step();
        first.Animator.SetTrigger("Dance");
        Dance(1.5);
        second.Animator.SetTrigger("Dance");
        Dance(1);
        Assert.Equal(first.Animator.Pose[Joint.Sway], second.Animator.Pose[Joint.Sway]);
        Assert.Equal(first.Animator.Pose[Joint.Hop], second.Animator.Pose[Joint.Hop]);

        first.Animator.SetTrigger("Happy");
        Dance(0.5);
        Assert.Equal("CheeringInADance", first.Animator.Actions.Current?.Name);
        Dance(2);
        Assert.Equal("Dance", first.Animator.Actions.Current?.Name);

        void Dance(double seconds)
        {
            for (; seconds > 0; seconds -= 0.02)
            {
                beats += 0.03f;
                host.Step(0.02f);
            }
        }
    }

    private sealed class Stage(IReadOnlyList<Friend> friends) : SceneTemplate
    {
        public IReadOnlyList<Friend> Friends => friends;

        public override void Build(Scene scene)
        {
            foreach (var friend in friends)
                scene.Root.Add(new Node(friend.Character.Name, friend, new FriendVoice()));
        }
    }
}
