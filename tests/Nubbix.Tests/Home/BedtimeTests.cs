/*
 * Plays bedtime through a simulated player: the light goes out, the pet sleeps, the night is
 * skipped, or hunger, exhaustion, a touch, an error or a change of place interferes. Each test
 * builds its own PetGame, goes to "Energy" and acts by clicks, drags or direct changes of a
 * property. It then runs the host long enough for the transitions before it checks the state
 * machine, the screens and the levels. Where the pointing hand matters, a Newcomer follows it, and
 * the test checks where that leads.
 */
using System.Numerics;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;
using Nubbix.Tests.Pet;
using Nubbix.UI.Garden;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

public class BedtimeTests
{
    /// <summary>A modifier that throws when time is skipped.</summary>
    private sealed class RefusesToSkip : IModifierByTime
    {
        public IReadOnlyList<string> Tags => [];
        public Type PropertyType => typeof(EnergyProperty);
        /// <summary>
        /// A zero rate and an empty Modify leave the energy alone while time passes normally, so
        /// only the skip, through ModifyByTimeInterval, triggers the exception.
        /// </summary>
        public float DiffBySecond => 0;
        public void SetProperty(AbstractProperty? property) { }
        public void Modify(TimeSpan now) { }
        public void ModifyByTimeInterval(TimeSpan interval, TimeSpan now) => throw new InvalidOperationException("not so fast");
        public bool IsAlive() => true;
    }

    [Fact]
    public void The_pet_sleeps_in_the_dark_and_a_skipped_night_refreshes_it()
    {
        using var game = new PetGame();
        var player = new Player(game);
        game.Set(PropertyType.Energy, 0.1f);
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(10);
        Assert.IsType<SleepState>(game.Machine.CurrentState);
        Assert.True(game.Home.Root.Find("NightSky")!.IsActive);
        var energy = game.Level(PropertyType.Energy);
        // Ten seconds of sleep must add 0.004 to 0.01 to the initial 0.1. The lower bound proves
        // that sleep refreshes, the upper one that no time has been skipped yet.
        Assert.InRange(energy, 0.104f, 0.11f);

        player.Click("Skip");
        player.Host.Run(1);
        // The lock must be on one second after the click and off after five, so the two runs check
        // both ends of the skip.
        Assert.True(player.Lock.IsActive);
        player.Host.Run(4);
        Assert.False(player.Lock.IsActive);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);
        Assert.True(game.Home.Root.Find("DaySky")!.IsActive);
        // The skip itself must add at least 0.5, far more than the few seconds that really pass.
        Assert.InRange(game.Level(PropertyType.Energy), energy + 0.5f, 1);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Sleep_can_lead_straight_into_the_time_skip()
    {
        using var game = new PetGame(tuning: ("instantTimeskip", "true"));
        var player = new Player(game);
        game.Set(PropertyType.Energy, 0.1f);
        player.GoTo("Energy");
        player.Click("Light");
        // Nobody clicks "Skip" here; the tuning alone has to start it. From 0.1, a level of 0.6
        // again means a gain of at least 0.5.
        player.Host.Run(6);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);
        Assert.InRange(game.Level(PropertyType.Energy), 0.6f, 1);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void The_light_has_no_video_badge_until_the_visit_after_the_first_time_skip()
    {
        using var game = new PetGame(hasAdverts: true, tuning: [("skipTutorial", "false"), ("instantTimeskip", "true")]);
        var (player, tutorial) = (new Player(game), game.Resolve<ITutorialService>());
        // With the other steps completed, TimeSkip is the only one left, and sleeping must
        // complete it.
        foreach (var step in Enum.GetValues<TutorialStep>().Except([TutorialStep.TimeSkip]))
            game.Host.Do(() => tutorial.SetStepCompleted(step));
        game.TakeGifts();
        game.Host.Run(1);
        player.GoTo("Energy");
        // This keeps the node of the current visit. The check after the skip must look at this
        // one, while the later call to Badge finds the node of the new visit.
        var badge = Badge();
        player.Click("Light");
        Assert.True(game.Host.RunUntil(() => tutorial.IsStepCompleted(TutorialStep.TimeSkip)));
        game.Host.Step();
        game.Host.Step();
        Assert.False(badge.IsActive);
        game.Host.Run(2);
        player.GoTo("Energy");
        Assert.True(Badge().IsActive);
        // The search runs anew on whichever screen is current, and Single fails if that screen has
        // no such icon or several.
        Node Badge() => player.CareScreens.Current!.Node.GetInChildren<InstantTimeskipIcon>().Single().Node.Children[0];
    }

    [Fact]
    public void The_dream_cloud_hides_the_header_until_it_is_tapped()
    {
        using var game = new PetGame(tuning: ("dreamCloud", "true"));
        var (player, header) = (new Player(game), game.Resolve<Header>());
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(1);
        Assert.False(header.Bar.IsActive);
        player.Click("Dream");
        player.Host.Run(5);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);
        Assert.True(header.Bar.IsActive);
    }

    [Fact]
    public void A_hungry_pet_turns_the_light_back_on_and_the_hand_points_to_the_food()
    {
        using var game = new PetGame();
        var player = new Player(game);
        player.GoTo("Energy");
        // The pet gets hungry only after the screen is open, so the refusal comes from the click
        // on the light and not from the way there.
        game.Set(PropertyType.Satiety, 0.1f);
        player.Click("Light");
        // The bounce is brief, so it is checked after 0.2 seconds; the longer run below lets the
        // light come back on.
        player.Host.Run(0.2);
        Assert.True(player.Find("Satiety/Face")!.AnchoredPosition.Y > -30, "the satiety button should bounce");
        player.Host.Run(2);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        Assert.True(player.Find("Light")!.Get<ToggleButton>()!.IsOn);
        Assert.True(player.Host.RunUntil(() => ((EnergyScreen)player.CareScreens.Current!).Pointer.IsShown));
        new Newcomer(game).Follow();
        Assert.True(player.Host.RunUntil(() => player.CareScreens.Current is SatietyScreen), "the hand should lead to the food");
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void After_an_exhausted_pet_refuses_a_touch_the_hand_still_points_to_the_lamp()
    {
        using var game = new PetGame();
        var player = new Player(game);
        player.GoTo("Energy");
        game.Set(PropertyType.Energy, 0);
        // A sideways drag that starts at the mouth is the touch that the pet, now at zero energy,
        // refuses.
        player.Host.Drag(player.Mouth, player.Mouth + new Vector2(120, 0));
        player.Host.Run(2);
        Assert.True(player.Host.RunUntil(() => ((EnergyScreen)player.CareScreens.Current!).Pointer.IsShown));
        new Newcomer(game).Follow();
        Assert.True(player.Host.RunUntil(() => game.Machine.CurrentState is SleepState), "the hand should lead to the lamp");
    }

    [Fact]
    public void A_pet_that_refuses_a_touch_in_its_sleep_shuts_its_eyes_again()
    {
        using var game = new PetGame();
        var player = new Player(game);
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(3);
        // Hunger comes after three seconds of sleep, because a pet that is hungry beforehand would
        // turn the light back on.
        game.Set(PropertyType.Satiety, 0.1f);
        player.Host.Drag(player.Mouth, player.Mouth + new Vector2(120, 0));
        var animator = game.Pet.View!.Animator;
        // The refusal has to be seen first. Otherwise the closed lids below would prove nothing,
        // as the pet was already asleep.
        Assert.True(player.Host.RunUntil(() => animator.Actions.Current?.Name == "Refusing", 1));
        player.Host.Run(4);
        Assert.IsType<SleepState>(game.Machine.CurrentState);
        Assert.True(animator.Pose[Dial.Lids] > 0.95f, "the pet sleeps with open eyes");
    }

    [Fact]
    public void After_rapid_toggling_the_light_matches_the_sleep_state()
    {
        using var game = new PetGame();
        var player = new Player(game);
        player.GoTo("Energy");
        // Clicks 0.07 seconds apart arrive while earlier transitions may still run. The test does
        // not demand a certain final state after the 41 clicks, only that light and pet agree: on
        // with idle, off with any other state.
        for (var click = 0; click < 41; click++)
        {
            player.Click("Light");
            player.Host.Run(0.07);
        }
        player.Host.Run(1);
        var light = player.Find("Light")!.Get<ToggleButton>()!;
        Assert.Equal(light.IsOn, game.Machine.CurrentState is IdleState);
        // One more click, with time to settle, shows that the two still change together after the
        // rapid ones.
        player.Click("Light");
        player.Host.Run(1);
        Assert.Equal(light.IsOn, game.Machine.CurrentState is IdleState);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_failed_time_skip_releases_the_input_lock()
    {
        using var game = new PetGame();
        game.Host.Do(() => game.Properties.AddPropertyModifier(new RefusesToSkip()));
        var player = new Player(game);
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(1);
        player.Click("Skip");
        player.Host.Run(5);
        // The exception of the modifier must be logged exactly once, and the lock must still be
        // released, or the player could do nothing more.
        Assert.Single(player.Errors);
        Assert.False(player.Lock.IsActive);
        Assert.True(player.Find("Skip")!.IsActive);

        // The failed skip leaves the pet in bed, so the light switch has to wake it as usual.
        player.Click("Light");
        player.Host.Run(1);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
    }

    [Fact]
    public void A_pet_that_is_taken_from_its_bed_to_the_garden_gains_no_energy_there()
    {
        using var game = new PetGame();
        var player = new Player(game);
        game.Set(PropertyType.Energy, 0.3f);
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(1);
        Assert.IsType<SleepState>(game.Machine.CurrentState);
        // The command starts the garden directly, without leaving the bedside first, so the pet is
        // still asleep when the scene changes.
        game.Host.Do(() => Command.Launch<GoToGarden>(game.Host.Game.Container));
        Assert.True(player.Host.RunUntil(() => game.Host.Game.Scenes.Find(GardenScene.Name) is not null));
        var energy = game.Level(PropertyType.Energy);
        // The 20 seconds run in frames of 0.1 seconds. At the slowest rate the first test accepts,
        // 0.0004 per second, sleep would add 0.008 and break the upper bound.
        player.Host.Run(20, 0.1f);
        Assert.InRange(game.Level(PropertyType.Energy), 0, energy);
    }

    [Fact]
    public void Leaving_the_bedside_wakes_the_pet()
    {
        using var game = new PetGame();
        var player = new Player(game);
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(1);
        // The player walks away without touching the light, so leaving alone must end the sleep
        // and bring back the day sky.
        player.GoTo("Satiety");
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        Assert.True(game.Home.Root.Find("DaySky")!.IsActive);
    }
}
