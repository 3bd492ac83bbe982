/*
 * Checks the care contexts, sleep, squishes, homecoming and meals through the running game. The
 * tests start commands or send input inside Host.Do, let simulated time pass with Run or Step, and
 * then compare screens, signals, modifiers and property levels. Tasks are often kept or discarded
 * instead of awaited, because they only advance while the test runs the host.
 */
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Pet;

public class CareTests
{
    /// <summary>A context that can't be entered.</summary>
    private sealed record LockedContext() : ContextInstance(ContextType.Mood)
    {
        /// <summary>
        /// Returns a failed task instead of throwing, so the error reaches the caller through the
        /// task of the activation.
        /// </summary>
        public override Task ChangeContext(Container container, bool isActivated) => Task.FromException(new InvalidOperationException("locked"));
    }

    [Fact]
    public void Contexts_wrap_around_and_rapid_switches_end_at_the_last_request()
    {
        using var game = new PetGame();
        var contexts = game.Home.Container.Resolve<ContextControlSystem>();
        var screens = game.Home.Container.Resolve<StackNavigator>(NavigatorId.Vivarok);
        var changes = new List<string>();
        game.Resolve<SignalBus>().Subscribe<ContextChangeEventInfo>(change => changes.Add($"{change.OldContextType} {change.CurrentContextType}"));
        Assert.IsType<MoodScreen>(screens.Current);

        // Mood is the starting context, so going back from it has to wrap around to Energy.
        game.Host.Do(() => _ = contexts.ActivatePrevContext());
        game.Host.Run(1);
        Assert.IsType<EnergyScreen>(screens.Current);
        Assert.Equal(PropertyType.Energy, contexts.Property!.Type);

        // The four requests are made without a frame between them. From Energy they lead to Mood,
        // Satiety, Energy and Satiety again.
        game.Host.Do(() =>
        {
            _ = contexts.ActivateNextContext();
            _ = contexts.ActivateNextContext();
            _ = contexts.ActivateSpecificContext(ContextType.Energy, byUi: true);
            _ = contexts.ActivateSpecificContext(ContextType.Satiety, byUi: true);
        });
        game.Host.Run(1);
        Assert.IsType<SatietyScreen>(screens.Current);
        // A size of 1 shows that a switch replaces the screen and doesn't stack another on top.
        Assert.Equal(1, screens.StackSize);
        // A signal is expected for each request, also for those that were overtaken at once.
        Assert.Equal(["Mood Energy", "Energy Mood", "Mood Satiety", "Satiety Energy", "Energy Satiety"], changes);
    }

    [Fact]
    public void A_failed_context_change_reports_its_error_only_once()
    {
        using var game = new PetGame();
        var contexts = game.Home.Container.Create<ContextControlSystem>(new ContextControlSystemSettings(new LockedContext()));
        Assert.True(contexts.ActivateDefault().IsFaulted);
        // The same context is requested again after its failure. This call must complete normally,
        // since the first task already carried the error.
        Assert.True(contexts.ActivateSpecificContext(ContextType.Mood, byUi: true).IsCompletedSuccessfully);
    }

    [Fact]
    public void The_mood_context_stays_active_between_consecutive_squishes()
    {
        using var game = new PetGame();
        var events = new List<string>();
        game.Resolve<SignalBus>().Subscribe<ContextActivatedSignal>(() => events.Add("on"));
        game.Resolve<SignalBus>().Subscribe<ContextDeactivatedSignal>(() => events.Add("off"));

        game.Host.Drag(new(360, 440), new(480, 500));
        game.Host.Run(1);
        game.Host.Drag(new(360, 440), new(300, 500));
        // The end of a squish is reported with a delay: nothing has come 1.8 seconds after the
        // second drag, but the signal is there 0.5 seconds later. The first squish was followed by
        // another after 1 second, so it gets no "off" of its own.
        game.Host.Run(1.8);
        Assert.Equal(["on", "on"], events);
        game.Host.Run(0.5);
        Assert.Equal(["on", "on", "off"], events);
    }

    [Fact]
    public void A_squish_before_or_during_sleep_does_not_report_the_sleep_as_ended()
    {
        using var game = new PetGame();
        var player = new Home.Player(game);
        player.GoTo("Energy");
        // Subscribed after the move to Energy, so that signals sent on the way there don't fail
        // the test.
        game.Resolve<SignalBus>().Subscribe<ContextDeactivatedSignal>(() => Assert.Fail("The pet's sleep was reported as ended"));

        // The light goes out half a second after this squish, so the delayed end of the squish
        // falls into the sleep. The second drag then touches the pet while it sleeps. Both waits
        // of 3 seconds are longer than the delay.
        game.Host.Drag(new(360, 440), new(480, 500));
        game.Host.Run(0.5);
        player.Click("Light");
        game.Host.Run(3);
        game.Host.Drag(new(360, 440), new(480, 500));
        game.Host.Run(3);
        Assert.IsType<SleepState>(game.Machine.CurrentState);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_hungry_pet_refuses_to_sleep_and_says_why()
    {
        using var game = new PetGame();
        PropertyType? missing = null;
        game.Resolve<SignalBus>().Subscribe<PropertyLevelRequireSignal>(signal => missing = signal.Property.Type);
        game.Set(PropertyType.Satiety, 0.2f);

        Task sleep = null!;
        game.Host.Do(() => sleep = Command.Create<FallAsleep>(game.Home.Container).Execute());
        game.Host.Step();
        // The task wraps its error in an AggregateException, so the cause is its inner exception.
        Assert.IsType<PropertyLevelException>(sleep.Exception!.InnerException);
        Assert.Equal(PropertyType.Satiety, missing);
        // The refusal is only an animation; the state machine stays idle.
        Assert.Equal("Refusing", game.Pet.View!.Animator.Actions.Current!.Name);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
    }

    [Fact]
    public void The_sleep_modifier_is_added_once_and_removed_however_the_pet_wakes()
    {
        using var game = new PetGame();
        game.Host.Do(() =>
        {
            // The touch comes first and blocks the sleep that is requested right after it, so no
            // modifier may be left behind.
            game.Machine.ProcessInput(new BodyInteractionInput());
            _ = Command.Create<FallAsleep>(game.Home.Container).Execute();
        });
        Assert.Empty(game.Properties.GetPropertyModifiers(ModifiersTags.Sleeping));

        game.Host.Do(() => game.Machine.ProcessInput(new BodyInteractionEndInput()));
        // Gives the pet time to leave the touch state, which it doesn't do in the moment of
        // release.
        game.Host.Run(1);
        game.Host.Do(() =>
        {
            // Two requests in the same frame must share one modifier, or sleep would count twice.
            _ = Command.Create<FallAsleep>(game.Home.Container).Execute();
            _ = Command.Create<FallAsleep>(game.Home.Container).Execute();
        });
        Assert.Single(game.Properties.GetPropertyModifiers(ModifiersTags.Sleeping));
        Assert.True(game.Properties.TryGetPropertyFillingTime<EnergyProperty>(out _));

        // Wakes the pet without the WakeUp command, so the removal of the modifier can't depend on
        // that command.
        game.Host.Do(() => game.Machine.ProcessInput(new ResetInput()));
        Assert.Empty(game.Properties.GetPropertyModifiers(ModifiersTags.Sleeping));
    }

    [Fact]
    public void The_initial_impact_is_applied_once_even_if_the_home_scene_closes_immediately()
    {
        using var game = new PetGame();
        game.Set(PropertyType.Mood, 0.2f);
        ComeHome();
        game.Host.Run(0.2);
        ComeHome();
        game.Host.Run(2);
        // Each homecoming adds 10 points, which is 0.1: 0.2 + 0.1 + 0.1 = 0.4. A lost impact would
        // give 0.3 and one applied twice 0.5. The tolerance leaves room for the decay of mood over
        // time.
        Assert.Equal(0.4, game.Level(PropertyType.Mood), 0.002);
        Assert.Equal(ContextType.Energy, game.Home.Container.Resolve<ContextControlSystem>().CurrentContext!.ContextType);

        // The task is discarded, so the second call can come while the first homecoming is still
        // under way.
        void ComeHome() => game.Host.Do(() => _ = Command.Create<ApplyMainGameState>(
            game.Host.Game.Container, new List<PropertyModificationData> { new(PropertyType.Mood, 10) }, ContextType.Energy).Execute());
    }

    [Fact]
    public void A_home_that_closes_during_a_meal_leaves_the_food_uneaten()
    {
        using var game = new PetGame();
        var count = game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
        var satiety = game.Level(PropertyType.Satiety);
        Task meal = null!;
        game.Host.Do(() => meal = Eat());
        game.Host.Run(0.5);
        game.Host.Do(() => _ = game.Host.Game.Scenes.Unload(HomeScene.Name));
        game.Host.Run(3);

        Assert.True(meal.IsCanceled);
        Assert.Equal(count, game.Foods.GetFoodRecordByType(FoodType.Cake).Count);
        // Satiety may fall with time but must not rise, since the meal was never finished.
        Assert.InRange(game.Level(PropertyType.Satiety), 0, satiety);
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);

        // The food is removed only after the meal has completed. If Feed is cancelled, the await
        // throws and the count stays as it was.
        async Task Eat()
        {
            await game.Feed(FoodType.Cake);
            game.Foods.RemoveFood(FoodType.Cake);
        }
    }
}
