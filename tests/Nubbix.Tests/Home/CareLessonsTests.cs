/*
 * Plays the care lessons by following the pointing hand and checks that the tutorial steps get
 * completed, also across a restart. Prepare completes the earlier lessons and calls Enter, which
 * opens the screen for the lesson; Newcomer then performs the gestures. Games are started by Start
 * on one shared folder, so a game opened after Leave continues from what the previous one stored.
 * Leave also fails the test if the game logged an error.
 */
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Tests the lessons for feeding, washing, melting and the tweezers.</summary>
public sealed class CareLessonsTests : IDisposable
{
    /// <summary>The first tutorial steps, in order. Tests of later steps start with all of these completed.</summary>
    private static readonly TutorialStep[] FirstLessons =
    [
        TutorialStep.Squishing, TutorialStep.MoodContext, TutorialStep.Feeding, TutorialStep.SatietyContext, TutorialStep.Washing, TutorialStep.HygieneContext,
        TutorialStep.Sleeping, TutorialStep.TimeSkip, TutorialStep.EnergyContext,
    ];

    private readonly TemporaryFolder _folder = new();
    private PetGame _game;

    /// <summary>Starts with a pet that needs washing and cleaning with the tweezers.</summary>
    public CareLessonsTests()
    {
        _game = Start();
        _game.Set(PropertyType.Washing, 0.4f);
        _game.Set(PropertyType.Cleaning, 0.6f);
    }

    public void Dispose()
    {
        // The game goes first because it uses the folder.
        Leave();
        _folder.Dispose();
    }

    /// <summary>
    /// The number is the most gestures allowed in total, including the one before a restart. With 2
    /// and true, one gesture is made, the game restarts, and one more may follow.
    /// </summary>
    [Theory]
    [InlineData(1, false, TutorialStep.Feeding)]
    [InlineData(2, true, TutorialStep.Feeding)]
    [InlineData(2, false, TutorialStep.Washing)]
    [InlineData(3, true, TutorialStep.Washing)]
    [InlineData(5, false, TutorialStep.FridgeOpening, TutorialStep.SubstanceChoosing, TutorialStep.Melting)]
    [InlineData(5, true, TutorialStep.FridgeOpening, TutorialStep.SubstanceChoosing, TutorialStep.Melting)]
    [InlineData(3, false, TutorialStep.Cleaning)]
    [InlineData(4, true, TutorialStep.Cleaning)]
    public void Following_the_hand_completes_a_lesson_even_with_a_restart_after_the_first_gesture(int mostStrokes, bool isClosed, params TutorialStep[] steps)
    {
        Prepare(steps[0]);
        var newcomer = new Newcomer(_game);
        newcomer.Follow();
        if (isClosed)
        {
            Leave();
            newcomer = new Newcomer(_game = Start());
            // Enter is used instead of Prepare, so that the earlier lessons have to come from the
            // stored progress. It gets the last step because Melting needs the grill opened.
            Enter(steps[^1]);
        }
        // Counting starts at 1 because one gesture is already done; with a limit of 1 the loop
        // does not run.
        for (var stroke = 1; stroke < mostStrokes && !steps.All(IsDone); stroke++)
            newcomer.Follow();
        _game.Host.Run(3);
        Assert.All(steps, step => Assert.True(IsDone(step), $"{step}"));
    }

    [Theory]
    [InlineData(TutorialStep.Feeding, PropertyType.Satiety)]
    [InlineData(TutorialStep.Washing, PropertyType.Washing)]
    public void A_lesson_completes_at_once_if_its_need_is_already_full(TutorialStep step, PropertyType need)
    {
        // The need is filled before the lesson opens, so no gesture is required.
        _game.Set(need, 1);
        Prepare(step);
        Assert.True(IsDone(step));
    }

    [Fact]
    public void The_feeding_lesson_ends_at_its_limit_although_the_need_drains_in_the_same_frame()
    {
        Prepare(TutorialStep.Feeding);
        // The limit is 0.95: a level of 0.949 must not complete the lesson, and exactly 0.95 must.
        _game.Set(PropertyType.Satiety, 0.949f);
        Assert.False(IsDone(TutorialStep.Feeding));
        _game.Set(PropertyType.Satiety, 0.95f);
        Assert.True(IsDone(TutorialStep.Feeding));
    }

    [Theory]
    [InlineData(true, typeof(WashingScreen))]
    [InlineData(false, typeof(CleaningScreen))]
    public void After_leaving_the_bath_the_hand_leads_to_the_tweezers_if_they_are_new_and_otherwise_back_to_the_bath(bool knowsTweezers, Type screen)
    {
        // If Cleaning is already completed, the hand should lead back to WashingScreen; if not, on
        // to CleaningScreen.
        if (knowsTweezers)
            _game.Host.Do(() => _game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.Cleaning));
        Prepare(TutorialStep.Washing);
        _game.Host.Game.Input.Press(Key.Back);
        _game.Host.Run(2);
        Assert.IsType<HygieneScreen>(new Player(_game).CareScreens.Current);
        new Newcomer(_game).Follow();
        _game.Host.Run(1);
        Assert.IsType(screen, new Player(_game).CareScreens.Current);
    }

    [Fact]
    public void The_hand_also_teaches_tweezers_that_wait_for_a_tap()
    {
        // Tuning is passed when a game is created, so the game from the constructor has to be
        // closed and replaced.
        Leave();
        _game = Start(("isCleaningAutoClick", "false"));
        Prepare(TutorialStep.Cleaning);
        var newcomer = new Newcomer(_game);
        // The limit of eight gestures ends the loop if the lesson never completes.
        for (var stroke = 0; stroke < 8 && !IsDone(TutorialStep.Cleaning); stroke++)
            newcomer.Follow();
        Assert.True(IsDone(TutorialStep.Cleaning));
    }

    private PetGame Start(params (string, string)[] tuning) => new(_folder.Path, tuning: [("skipTutorial", "false"), .. tuning]);

    private void Leave()
    {
        _game.Dispose();
        // The log is read after disposal, so errors during shutdown count too.
        Assert.DoesNotContain(_game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    private bool IsDone(TutorialStep step) => _game.Resolve<ITutorialService>().IsStepCompleted(step);

    /// <summary>Completes the lessons that come before "step" and opens the screen on which "step" is taught.</summary>
    private void Prepare(TutorialStep step)
    {
        // For Washing this completes the four steps from Squishing to SatietyContext. A step
        // missing from the list, such as Melting, never stops TakeWhile, so all nine are
        // completed.
        foreach (var earlier in FirstLessons.TakeWhile(earlier => earlier != step))
            _game.Host.Do(() => _game.Resolve<ITutorialService>().SetStepCompleted(earlier));
        _game.Host.Run(1);
        _game.TakeGifts();
        Enter(step);
    }

    private void Enter(TutorialStep step)
    {
        // Feeding, the fridge steps and Melting fall through to Satiety.
        var need = step is TutorialStep.Washing or TutorialStep.Cleaning ? ContextType.Hygiene : ContextType.Satiety;
        _game.Host.Do(() => _game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(need)));
        _game.Host.Run(1);
        // The tweezers are taught outside the bath, so Back is pressed once the hygiene context
        // has had a second to open.
        if (step == TutorialStep.Cleaning)
            _game.Host.Game.Input.Press(Key.Back);
        if (step == TutorialStep.Melting)
            new Player(_game).Click("Grill");
        _game.Host.Run(2);
    }
}
