/*
 * Guards how the pet's animations combine on its body, in two ways. The first test runs a real
 * animator through every resting pose, with feelings, idle moves, actions and tickling on top, and
 * after every frame compares the summed dials of each body part with a limit measured from the
 * single clips. The second poses the skin directly, halfway between two arm dials, and measures
 * how far a paw vertex travels. Both read their poses as weights per dial.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.Clips;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.View.Dial;

namespace Nubbix.Tests.Pet;

public class PoseTests
{
    private const float Frame = 1 / 30f;

    private static readonly Dial[] Arms = [ArmsUp, ArmsBelly, ArmsForward, ArmsCrossed, LeftArmUp, RightArmUp, LeftPawAtFeeler];

    /// <summary>Dials that bend the same part of the pet in the same direction, or deform it in the same way.</summary>
    private static readonly Dial[][] Parts =
    [
        Arms, [FeelersDown, LeftFeelerDown, RightFeelerDown], [FeelersUp], [FeelersBack], [FeelersForward], [Squash, Slump], [Stretch], [BellyOut], [BellyIn],
        [MouthClosed], [MouthOpen], [MouthRound], [Smile], [Frown], [CheeksUp], [CheeksPuff], [Lids], [LowerLids], [Brows], [BrowsWorried], [LeftFootUp], [RightFootUp],
    ];

    /// <summary>
    /// Seeded random numbers make the idle moves come in the same order on every run, so a failure
    /// can be repeated.
    /// </summary>
    [Fact]
    public void No_mix_of_resting_pose_feelings_idle_move_reaction_and_tickling_bends_the_pet_further_than_a_single_clip_does()
    {
        AnimationClip<Dial>[] clips = [.. RestingPoses.All, .. IdleMoves.All, .. Actions.All];
        // A part may bend as far as the worst single clip bends it, but at least to 1, plus 0.01
        // for rounding. A peak of 1.2 gives 1.21, and a peak of 0.4 gives 1.01.
        float[] limits = [.. Parts.Select(dials => Math.Max(1, clips.Max(clip => Furthest(clip, dials))) + 0.01f)];

        foreach (var rest in RestingPoses.All)
        {
            foreach (var tickle in new[] { 0, 1 })
            {
                var random = new Random(1);
                var idle = new IdleMovesLayer(random);
                var animator = VivarokAnimator.Create(random, new GazeLayer(random), idle);
                animator.CrossFade(rest.Name, 0);
                animator.SetFloat(AnimatorFloats.Tickle, tickle);
                // The four feelings are all at full strength together, the hardest case for the
                // sums.
                foreach (var feeling in new[] { BlendType.Happy, BlendType.Sad, BlendType.Hungry, BlendType.Tiered })
                    animator.SetFloat($"{feeling}", 1);

                var moves = new HashSet<string>();
                // Runs until each idle move has come up at least once, since the layer picks them
                // itself. The assertion below ends the loop after 1000 seconds of animation and
                // lists the moves seen so far.
                for (var time = 0f; moves.Count < IdleMoves.All.Count; time += Frame)
                {
                    Assert.True(time < 1000, $"only {string.Join(", ", moves)}");
                    Step(idle.Current);
                    if (idle.Current is { } move)
                        moves.Add(move);
                }
                foreach (var action in Actions.All)
                {
                    animator.Actions.Play(action);
                    for (var time = 0f; time < action.Length; time += Frame)
                        Step(action.Name);
                    animator.Actions.Play(null);
                    // Stopping an action is checked for another 0.4 seconds, because its remains
                    // can still add to what plays underneath.
                    for (var time = 0f; time < 0.4f; time += Frame)
                        Step(action.Name);
                }

                void Step(string? move)
                {
                    animator.Update(Frame);
                    for (var i = 0; i < Parts.Length; i++)
                    {
                        var bent = Bent(animator.Pose, Parts[i]);
                        Assert.True(bent <= limits[i], $"{rest.Name} with {move}{(tickle > 0 ? ", tickled" : "")}: {string.Join(" + ", Parts[i])} is {bent:F2}, more than {limits[i]:F2}");
                    }
                }
            }
        }
    }

    [Fact]
    public void An_arm_that_moves_from_one_pose_to_another_is_never_longer_than_in_these_poses()
    {
        using var game = new PetGame();
        var model = game.Resolve<Content>().Load<Model>(HomeStage.PetModel).Find("Body")!.Mesh!;
        var skin = new VivarokSkin(model);
        // a vertex in the right paw; the pet's right is at -x
        var paw = Array.IndexOf(model.Positions, model.Positions.MinBy(place => Vector3.Distance(place, new Vector3(-3.1f, 1.4f, 1.2f))));
        var pose = new Pose<Dial>();
        foreach (var from in Arms)
        {
            foreach (var to in Arms)
            {
                var longest = Math.Max(Reach(from, to, 0), Reach(from, to, 1));
                // The bound of 0.95 keeps the last step at about 0.9 despite rounding in the
                // repeated additions. The ends, 0 and 1, are already in the limit.
                for (var part = 0.1f; part < 0.95f; part += 0.1f)
                    Assert.True(Reach(from, to, part) < longest + 0.2f, $"{part:F1} of the way from {from} to {to}: {Reach(from, to, part):F2}, more than {longest:F2}");
            }
        }

        float Reach(Dial from, Dial to, float part)
        {
            pose.Clear();
            // Adding instead of assigning matters when both dials are the same: 0.7 and 0.3 then
            // make a full 1.
            pose[from] += 1 - part;
            pose[to] += part;
            skin.Apply(pose, model.Positions);
            return Vector3.Distance(skin.Mesh.Positions[paw], model.Positions[paw]);
        }
    }

    private static float Furthest(AnimationClip<Dial> clip, Dial[] dials)
    {
        var (pose, furthest) = (new Pose<Dial>(), 0f);
        // Samples four times as finely as the animator is stepped, so that a short peak isn't
        // missed and the limit set too low.
        for (var time = 0f; time <= clip.Length; time += Frame / 4)
        {
            pose.Clear();
            clip.At(pose, time);
            furthest = Math.Max(furthest, Bent(pose, dials));
        }
        return furthest;
    }

    /// <summary>
    /// Negative dials count as 0, so that one dial can't hide the excess of another.
    /// </summary>
    private static float Bent(Pose<Dial> pose, Dial[] dials) => dials.Sum(dial => Math.Max(0, pose[dial]));
}
