/*
 * Checks the pet's behaviour over time: idle movement, gaze, meals, touch, neglect and repeatable
 * runs. Most tests run the whole game and read the animator's dials, the mesh or the state machine
 * frame by frame; one drives an animator alone. Many expectations are time windows or thresholds,
 * so a change to the length of an animation can break them without any error in the logic.
 */
using System.Numerics;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.Clips;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Tests.Pet;

public class LifeTests
{
    [Fact]
    public void An_idle_pet_blinks_fidgets_looks_about_and_never_freezes()
    {
        using var game = new PetGame();
        game.Host.Run(3);
        var pet = game.Pet.View!;
        var (blinks, glances, moves) = (0, 0, new HashSet<string>());
        var (wasShut, lastLook) = (false, 0f);
        for (var second = 0; second < 120; second++)
        {
            // The movement is measured anew for each second, so a pet that freezes for a single
            // second fails even if it is lively before and after.
            var furthest = 0f;
            // Copied, so that the frames that follow can be compared with the start of the second.
            Vector3[] before = [.. pet.Renderer.Mesh!.Positions];
            for (var frame = 0; frame < 30; frame++)
            {
                game.Host.Step(1 / 30f);
                var isShut = pet.Animator.Pose[Dial.Lids] > 0.9f;
                // Counts only the step from open to shut. Lids that stay shut for three frames are
                // still one blink.
                blinks += isShut && !wasShut ? 1 : 0;
                wasShut = isShut;
                if (pet.IdleMove is { } move)
                    moves.Add(move);
                var look = pet.Animator.Pose[Dial.LookX];
                // Counts a glance when the look leaves the middle: from 0.2 to 0.5 is one, while
                // staying at 0.5 or jumping from -0.5 to 0.5 adds none.
                glances += MathF.Abs(look) > 0.3f && MathF.Abs(lastLook) <= 0.3f ? 1 : 0;
                lastLook = look;
                // A sample of every 50th vertex is enough to notice movement and keeps the test
                // fast.
                for (var i = 0; i < before.Length; i += 50)
                    furthest = Math.Max(furthest, Vector3.Distance(before[i], pet.Renderer.Mesh.Positions[i]));
            }
            Assert.True(furthest > 0.03f, $"the pet doesn't move in second {second}");
        }
        Assert.True(blinks >= 15, $"only {blinks} blinks");
        Assert.True(moves.Count >= 5, $"only {string.Join(", ", moves)}");
        Assert.True(glances >= 10, $"only {glances} glances aside");
    }

    [Fact]
    public void The_pet_blinks_at_the_trigger()
    {
        // A fixed seed keeps the layers' random behaviour the same in each run.
        var random = new Random(1);
        var animator = VivarokAnimator.Create(random, new GazeLayer(random), new IdleMovesLayer(random));
        animator.Update(0.1f);
        Assert.Equal(0, animator.Pose[Dial.Lids], 0.1f);
        animator.SetTrigger(AnimatorTriggers.Blinking);
        // The two updates put the check 0.18 seconds after the trigger, when the lids should be
        // nearly shut.
        animator.Update(0.1f);
        animator.Update(0.08f);
        Assert.Equal(1, animator.Pose[Dial.Lids], 0.1f);
    }

    [Fact]
    public void The_mesh_moves_smoothly_through_eating_sleeping_and_waking()
    {
        using var game = new PetGame();
        var mesh = game.Pet.View!.Renderer.Mesh!;
        Vector3[] last = [.. mesh.Positions];
        var steps = new Vector3[last.Length];
        for (var frame = 0; frame < 45 * 60; frame++)
        {
            // Meals start at frames 100, 700, 1300, 1900 and 2500 with the food numbers 0, 5, 10,
            // 15 and 20.
            if (frame % 600 == 100)
                game.Host.Do(() => _ = game.Feed((FoodType)(frame / 600 * 5)));
            // Sleep lasts from second 35 to second 40, so the last meal, at frame 2500, comes soon
            // after waking.
            if (frame == 35 * 60)
                game.Host.Do(() => _ = Command.Create<FallAsleep>(game.Home.Container).Execute());
            if (frame == 40 * 60)
                game.Host.Do(() => _ = Command.Create<WakeUp>(game.Home.Container).Execute());
            game.Host.Step();
            for (var i = 0; i < last.Length; i += 7)
            {
                var step = mesh.Positions[i] - last[i];
                // Compares the step with the step before it, not with zero. A vertex that moves a
                // steady 0.5 per frame passes, but one that jumps from rest by 0.4 fails. The
                // first second is left out.
                Assert.True(frame < 60 || Vector3.Distance(step, steps[i]) < 0.35f, $"after {frame / 60f:F2} s, {game.Machine.CurrentState}, {game.Pet.View.Animator.Actions.Current?.Name}");
                (last[i], steps[i]) = (mesh.Positions[i], step);
            }
        }
    }

    [Fact]
    public void The_pet_follows_the_mouse_with_its_eyes()
    {
        using var game = new PetGame();
        game.Host.Run(2);
        foreach (var x in new[] { 60, 660 })
        {
            game.Host.Game.Input.Move(Input.Mouse, new Vector2(x, 400));
            game.Host.Run(1);
            // The middle of the screen is at 360, so the sign turns both cases into the same
            // check: at 60 the dial must be below -0.4, at 660 above 0.4.
            Assert.True(MathF.Sign(x - 360) * game.Pet.View!.Animator.Pose[Dial.LookX] > 0.4f, $"the mouse at {x} is not looked at");
        }
    }

    [Fact]
    public void A_meal_runs_through_its_states_and_raises_satiety_and_a_touch_blocks_other_inputs()
    {
        // Sets the impact of an apple to 15 points, or 0.15, so the expected satiety of 0.45
        // doesn't depend on the default tuning.
        using var game = new PetGame(tuning: ("foodsImpact", """[{"type": "Apple", "properties": [{"type": "Satiety", "impact": 15}]}]"""));
        var states = new List<string>();
        game.Set(PropertyType.Satiety, 0.3f);
        game.Machine.OnStateChange.AddListener(change => states.Add(change.CurrentState.GetType().Name));

        Task meal = null!;
        game.Host.Do(() => meal = game.Feed(FoodType.Apple));
        game.Host.Run(1.7);
        Assert.False(meal.IsCompleted);
        // Satiety has only decayed so far. The impact arrives together with the end of the meal,
        // between 1.7 and 2 seconds.
        Assert.True(game.Level(PropertyType.Satiety) < 0.3f);
        game.Host.Run(0.3);
        Assert.True(meal.IsCompletedSuccessfully);
        Assert.Equal(0.45f, game.Level(PropertyType.Satiety), 0.002f);
        game.Host.RunUntil(() => game.Machine.CurrentState is IdleState or SpeakingState);
        // Only the first three states are compared, because speech may follow at a random time.
        Assert.Equal(["EatingState", "FoodReactionState", "IdleState"], states[..3]);

        game.Host.RunUntil(() => game.Machine.CurrentState is IdleState);
        // Two touches and one release leave one touch open, so the pet is still held a second
        // later, and neither sleep nor reset gets through.
        game.Machine.ProcessInput(new BodyInteractionInput());
        game.Machine.ProcessInput(new BodyInteractionInput());
        game.Machine.ProcessInput(new BodyInteractionEndInput());
        game.Machine.ProcessInput(new SleepInput());
        game.Machine.ProcessInput(new ResetInput());
        game.Host.Run(1);
        Assert.IsType<BodyInteractionState>(game.Machine.CurrentState);
        game.Machine.ProcessInput(new BodyInteractionEndInput());
        // After the last release the state lingers: it is still there at 0.4 seconds and gone by
        // 0.7.
        game.Host.Run(0.4);
        Assert.IsType<BodyInteractionState>(game.Machine.CurrentState);
        game.Host.Run(0.3);
        Assert.True(game.Machine.CurrentState is IdleState or SpeakingState);
    }

    [Fact]
    public void The_reaction_to_a_food_plays_once()
    {
        using var game = new PetGame();
        var actions = game.Pet.View!.Animator.Actions;
        foreach (var food in new[] { FoodType.Cake, FoodType.Apple, FoodType.Carrot, FoodType.Pepper })
        {
            game.Host.RunUntil(() => game.Machine.CurrentState is IdleState);
            game.Host.Do(() => _ = game.Feed(food));
            game.Host.RunUntil(() => game.Machine.CurrentState is FoodReactionState);
            // Swallowing may still play when the reaction state begins, so the test waits for the
            // reaction itself.
            game.Host.RunUntil(() => actions.Current is { Name: not "Swallowing" });
            var last = 0f;
            // The time of an action only grows while it plays, so a smaller value means that it
            // started again.
            for (; game.Machine.CurrentState is FoodReactionState && actions.Current is not null; game.Host.Step())
            {
                Assert.True(actions.Time >= last, $"the reaction to {food} starts again");
                last = actions.Time;
            }
            // Also fails if the loop ended at once and no reaction was seen.
            Assert.True(last > 1.5f);
        }
    }

    [Fact]
    public void Neglect_shows_in_stages_and_care_undoes_it()
    {
        using var game = new PetGame();
        game.Host.Run(1);
        var pet = game.Pet.View!;

        // Each pair is the grime stage and the number of visible flies. The last call restores
        // full washing and expects both to vanish.
        Assert.Equal((0, 0), Neglect(0.45f));
        Assert.Equal((1, 1), Neglect(0.3f));
        Assert.Equal((2, 1), Neglect(0.2f));
        Assert.Equal((4, 3), Neglect(0));
        Assert.Equal((0, 0), Neglect(1));

        game.Set(PropertyType.Mood, 0);
        // The dials change gradually, so the face gets two seconds to settle.
        game.Host.Run(2);
        Assert.True(pet.Animator.Pose[Dial.Frown] > 0.8f && pet.Animator.Pose[Dial.Slump] > 0.3f);
        game.Set(PropertyType.Mood, 1);
        game.Host.Run(2);
        Assert.True(pet.Animator.Pose[Dial.Frown] < 0.1f && pet.Animator.Pose[Dial.Smile] > 0.8f);

        (int Grime, int Flies) Neglect(float washing)
        {
            game.Set(PropertyType.Washing, washing);
            game.Host.Run(3);
            var grime = pet.Renderer.Material.Textures["_DirtMaskFrom"]!;
            // A mask with fewer than 100 bytes counts as no grime. For a larger one the average of
            // every fourth byte, the alpha, decides: 0.13 gives stage 2.
            var stages = grime.Pixels!.Length < 100 ? 0 : GrimeOf(grime);
            return (stages, game.Home.Root.GetInChildren<Fly>(true).Count(fly => fly.IsShowing));
        }

        // estimates the grime stage from the mask's average alpha
        static int GrimeOf(Texture mask) => mask.Pixels!.Where((_, i) => i % 4 == 3).Average(alpha => alpha / 255.0) switch { < 0.1 => 1, < 0.16 => 2, < 0.2 => 3, _ => 4 };
    }

    [Fact]
    public void Runs_with_the_same_seed_end_in_the_same_state()
    {
        // The results are compared as exact text, so even a tiny difference between the runs
        // fails.
        Assert.Equal(Live(hours: 0.6), Live(hours: 0.6));

        static string Live(double hours)
        {
            using var game = new PetGame(seed: 7);
            // 0.6 hours are 2160 steps of one second: meals at 0 and 1200 and sleep at 1800. The
            // wake-up at 3000 is reached only with more hours.
            for (var second = 0; second < hours * 3600; second++)
            {
                if (second % 1200 == 0)
                    game.Host.Do(() => _ = game.Feed(FoodType.Banana));
                if (second % 3600 == 1800)
                    game.Host.Do(() => _ = Command.Create<FallAsleep>(game.Home.Container).Execute());
                if (second % 3600 == 3000)
                    game.Host.Do(() => _ = Command.Create<WakeUp>(game.Home.Container).Execute());
                game.Host.Step(1);
            }
            // One vertex of the mesh is included, so that a difference in the animation shows up
            // as well as one in the properties.
            return $"{game.Properties.PropertiesSet} {game.Experience.Level} {game.Experience.CurrentXP} {game.Pet.View!.Renderer.Mesh!.Positions[1000]}";
        }
    }
}
