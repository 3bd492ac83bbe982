/*
 * Plays random sequences of actions against one long-lived game and checks its invariants after
 * each sequence. Act picks and performs an action, the host then runs for a random time, and Check
 * compares the game with the rules and with the level and experience seen before. Now and then the
 * game is closed and reopened from the same folder, so saved progress has to obey the same rules.
 */
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Tests.Pet;

/// <summary>Checks the pet's invariants after random sequences of actions.</summary>
public sealed class LawsTests : IDisposable
{
    private static readonly int Sequences = RandomRun.IsLong ? 10_000 : 150;

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void No_order_of_events_breaks_the_pet()
    {
        // The seed drives both the actions and the game, and it is part of each failure message,
        // so that a failing run can be repeated.
        var seed = RandomRun.Seed;
        var random = new Random(seed);
        var game = new PetGame(_folder.Path, seed: seed);
        var (level, xp) = (game.Experience.Level, game.Experience.CurrentXP);
        for (var sequence = 1; sequence <= Sequences; sequence++)
        {
            var done = new List<string>();
            // Two to eight actions, since the upper bound of Next is exclusive.
            for (var i = random.Next(2, 9); i > 0; i--)
            {
                done.Add(Act(game, random));
                // About one wait in four lasts up to 3 seconds and the others up to 0.3, so that
                // actions sometimes finish and often interrupt each other.
                game.Host.Run(random.NextDouble() * (random.Next(4) == 0 ? 3 : 0.3), 0.05f);
            }
            if (random.Next(200) == 0)
            {
                done.Add("restart");
                // Read before the game is disposed. The next game starts up to 599 minutes later,
                // as if the player had been away.
                var left = game.Host.UtcNow;
                game.Dispose();
                game = new PetGame(_folder.Path, left + TimeSpan.FromMinutes(random.Next(600)), seed + sequence);
            }
            // The level and experience are carried over a restart, so progress that wasn't saved
            // fails here.
            Check(game, ref level, ref xp, $"seed {seed}, sequence {sequence}: {string.Join(", ", done)}");
        }
        game.Dispose();
    }

    private static string Act(PetGame game, Random random)
    {
        // Drawn for each action, even if it isn't a meal. Any change in the number or order of
        // draws, or in the list below, changes what a given seed plays.
        var food = (FoodType)random.Next(12);
        (string Name, Action Do)[] actions =
        [
            ("feed", () => Feed(game, food)),
            ("sleep", () => _ = Command.Create<FallAsleep>(game.Home.Container).Execute()),
            ("wake", () => _ = Command.Create<WakeUp>(game.Home.Container).Execute()),
            ("timeskip", () => _ = Command.Create<Timeskip>(game.Home.Container).Execute()),
            ("touch", () => game.Machine.ProcessInput(new BodyInteractionInput())),
            ("let go", () => game.Machine.ProcessInput(new BodyInteractionEndInput())),
            ("reset", () => game.Machine.ProcessInput(new ResetInput())),
            ("listen", () => game.Machine.ProcessInput(new ListeningInput())),
            ("next need", () => _ = game.Home.Container.Resolve<ContextControlSystem>().ActivateNextContext()),
            ("previous need", () => _ = game.Home.Container.Resolve<ContextControlSystem>().ActivatePrevContext()),
            ("care", () => _ = Command.Create<ApplyPropertiesModifications>(game.Home.Container, new[] { new PropertyModificationData((PropertyType)random.Next(6), random.Next(-150, 150)) }).Execute()),
            ("minimise or restore", () => game.Host.Game.SetMinimised(!game.Host.Game.App.IsMinimised)),
            ("look away", () => game.Host.Game.SetFocus(!game.Host.Game.App.HasFocus)),
            ("an hour", () => game.Host.Skip(TimeSpan.FromHours(random.NextDouble()))),
        ];
        var (name, act) = actions[random.Next(actions.Length)];
        game.Host.Do(act);
        return name;
    }

    /// <summary>Feeds as the feeding screen does, or adds food if none is left.</summary>
    private static void Feed(PetGame game, FoodType food)
    {
        var meals = game.Home.Container.Resolve<Meals>();
        // Taking comes before serving, so the food has already left the stock when the meal
        // begins. Adding two when none is left lets later meals succeed.
        if (meals.TryTake(food))
            meals.Serve(food);
        else
            game.Foods.AddFood(food, 2);
    }

    private static void Check(PetGame game, ref int level, ref float xp, string history)
    {
        foreach (var property in game.Properties.PropertiesSet)
            Assert.True(property.Level.Value is >= 0 and <= 1, $"{property} after {history}");
        // The modifier must exist exactly while the pet sleeps. This catches both a sleep without
        // its effect and an effect that outlives the sleep.
        var isAsleep = game.Machine.CurrentState is SleepState;
        Assert.True(isAsleep == game.Properties.GetPropertyModifiers(ModifiersTags.Sleeping).Count > 0, $"{game.Machine.CurrentState} with {game.Properties.PropertiesModifiers.Count} modifiers after {history}");
        Assert.True(game.Properties.PropertiesModifiers.Count <= 6, $"modifiers pile up after {history}");
        // A food that is used up must lose its record and not stay with a count of 0.
        Assert.All(game.Foods.FoodRecords, record => Assert.True(record.Count > 0, history));
        // Experience starts again with each level, so a lower value is allowed only at a higher
        // level: level 2 with 0 may follow level 1 with 100.
        Assert.True(game.Experience.Level > level || game.Experience.Level == level && game.Experience.CurrentXP >= xp, $"experience was lost after {history}");
        (level, xp) = (game.Experience.Level, game.Experience.CurrentXP);
        // The whole log since the start of the game is searched, and one known error text is
        // tolerated.
        Assert.True(game.Host.Log.All(entry => entry.Level != LogLevel.Error || entry.Text == "Trying to update combined property"),
            $"{game.Host.Log.FirstOrDefault(entry => entry.Level == LogLevel.Error && entry.Text != "Trying to update combined property")} after {history}");
    }
}
