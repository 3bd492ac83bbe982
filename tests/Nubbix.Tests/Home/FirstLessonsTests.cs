/*
 * Plays the tutorial by doing what its hand shows and checks where the hand appears, what it
 * blocks and what a save keeps. The newcomer waits for the hand's entry in the game's log, repeats
 * that gesture with the mouse and goes on until a given step is completed. Most tests use it to
 * reach a certain lesson and then act on their own. The hands on screen are found by searching all
 * scenes, independently of the log.
 */
using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Washing;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Tests the tutorial as a new player sees it.</summary>
public sealed class FirstLessonsTests : IDisposable
{
    /// <summary>
    /// Has to be in the tuning of each game that should play the lessons.
    /// </summary>
    private static readonly (string, string) Lessons = ("skipTutorial", "false");

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void Following_the_hand_completes_the_care_lessons_with_either_panel_layout(string hasBottomPanel)
    {
        // Energy is the last of the four care lessons, after mood, satiety and hygiene, so
        // reaching it means that the others are done.
        using var game = new PetGame(tuning: [Lessons, ("useBottomTabbar", hasBottomPanel)]);
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        // The limit is in the game's own time, not in the time the test takes.
        Assert.InRange(game.Host.SinceStart, TimeSpan.Zero, TimeSpan.FromMinutes(3));
        Assert.Equal(1, game.Experience.Level);
    }

    [Fact]
    public void During_the_first_lessons_the_arrow_leads_to_a_new_need_and_the_need_itself_ignores_presses()
    {
        using var game = new PetGame(tuning: Lessons);
        var (player, arrow) = (new Player(game), (RectNode)game.Home.Root.Find("Lesson arrow")!.Find("Next")!);
        var contexts = game.Home.Container.Resolve<ContextControlSystem>();
        Assert.False(arrow.IsActive);
        new Newcomer(game).FollowUntil(TutorialStep.MoodContext);
        game.Host.Run(1);
        // Pressing the new need itself must change nothing. Only the arrow leads there, and it
        // hides once used.
        player.Click("Bottom panel/Satiety");
        game.Host.Run(1);
        Assert.Equal(ContextType.Mood, contexts.CurrentContext!.ContextType);
        game.Host.Click(arrow.MiddleOnScreen);
        game.Host.Run(1);
        Assert.Equal(ContextType.Satiety, contexts.CurrentContext!.ContextType);
        Assert.False(arrow.IsActive);
    }

    [Fact]
    public void While_the_hand_leads_to_a_new_need_a_press_on_the_pet_only_hides_the_hand()
    {
        using var game = new PetGame(tuning: Lessons);
        var (player, pet) = (new Player(game), game.Home.Container.Resolve<VivarokInstance>());
        new Newcomer(game).FollowUntil(TutorialStep.MoodContext);
        Assert.True(game.Host.RunUntil(() => ShownHands(game).Any(), mostSeconds: 10));
        // The first press hides the hand and the second finds no hand to hide, but neither may
        // squish the pet while the lesson waits.
        Assert.False(IsTouched());
        Assert.Empty(ShownHands(game));
        Assert.False(IsTouched());

        // Presses the cheek and notes the state while the pointer is still down, because releasing
        // it would end the squishing. The release comes before the return, so the next call starts
        // afresh.
        bool IsTouched()
        {
            var cheek = new Vector2(360, 400);
            player.Press(cheek);
            game.Host.Run(0.2);
            var isTouched = pet.StateMachine!.CurrentState is BodyInteractionState;
            player.Release(cheek);
            game.Host.Run(0.2);
            return isTouched;
        }
    }

    [Fact]
    public void While_the_hand_leads_to_the_next_need_a_soaped_pet_can_still_be_rinsed()
    {
        using var game = new PetGame(tuning: Lessons);
        new Newcomer(game).FollowUntil(TutorialStep.HygieneContext);
        game.Host.Run(3);
        var bather = new Bather(game);
        bather.RubWithSoap(game.Resolve<IWashingService>().SoapRecords[0].Type);
        // Without this check the test would also pass if the soap had never foamed.
        Assert.NotEqual(0, bather.Foam);
        bather.Rinse();
        Assert.Equal(0, bather.Foam);
    }

    /// <summary>
    /// The tuning decides what comes after the short mood lesson: an egg in the first row, a game
    /// in the second. The step and the activity have to change together.
    /// </summary>
    [Theory]
    [InlineData("false", TutorialStep.EggRoomTutorialTypeEgg, GameActivityType.LootBox)]
    [InlineData("true", TutorialStep.MiniGameOpening, GameActivityType.MiniGame)]
    public void Hand_and_bubble_lead_to_the_step_that_the_short_mood_lesson_waits_for(string gamesFirst, TutorialStep detour, GameActivityType activity)
    {
        using var game = new PetGame(tuning: [Lessons, ("fullVivarokTutorial", "false"), ("gamesTabTutorial", gamesFirst)]);
        new Newcomer(game).FollowUntil(TutorialStep.Squishing);
        var (follower, tutorial) = (new Follower(game), game.Resolve<ITutorialService>());
        // Hand and bubble needn't come in the same frame, so the test waits until both are there
        // before it compares their places.
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish != GameActivityType.None && ShownHands(game).Any(), mostSeconds: 10));
        Assert.InRange(Vector2.Distance(ShownHands(game).Single().Finger.MiddleOnScreen, game.Home.Container.Resolve<InfoBubblePanel>().Place!.Value), 0, 50);
        // a game without any points has no result screen, so the step may take several games
        for (var tries = 0; tries < 5 && !tutorial.IsStepCompleted(detour); tries++)
        {
            Assert.True(game.Host.RunUntil(() => follower.Player.Wish == activity));
            follower.Player.Click("Bubble/Body");
            follower.Fulfil(activity);
        }
        // The loop also ends after five tries, so completion has to be checked separately.
        Assert.True(tutorial.IsStepCompleted(detour));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
    }

    [Fact]
    public void The_hand_stays_at_the_bubble_until_the_step_that_ends_the_main_tutorial()
    {
        using var game = new PetGame(tuning: [Lessons, ("finalTutorialStep", "23")]);
        Complete(TutorialStep.Squishing, TutorialStep.Feeding, TutorialStep.Washing, TutorialStep.Sleeping, TutorialStep.TimeSkip);
        // Energy isn't among the steps completed above, so the tutorial must have completed it by
        // itself.
        Assert.True(game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.EnergyContext));
        Assert.True(game.Host.RunUntil(() => ShownHands(game).Any(), mostSeconds: 10));
        Assert.InRange(Vector2.Distance(ShownHands(game).Single().Finger.MiddleOnScreen, game.Home.Container.Resolve<InfoBubblePanel>().Place!.Value), 0, 50);
        // Keeps hold of this hand, so that the last assertion is about the same one, even if
        // another hand were to appear elsewhere.
        var hand = ShownHands(game).Single();
        Complete(TutorialStep.EggRoomTutorialTypeEgg);
        Assert.False(hand.IsShown);

        // Completes the steps one by one in the given order, then lets the game react and takes
        // the gifts before the test goes on.
        void Complete(params TutorialStep[] steps)
        {
            foreach (var step in steps)
                game.Host.Do(() => game.Resolve<ITutorialService>().SetStepCompleted(step));
            game.Host.Run(1);
            game.TakeGifts();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_the_first_lessons_one_hand_shows_at_a_time_at_each_need(bool hasTabs)
    {
        using var game = new PetGame(hasLevels: true, hasTabs: hasTabs, tuning: Lessons);
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        game.Host.Run(3);
        game.TakeGifts();
        game.Host.Run(1);
        foreach (var need in new[] { ContextType.Satiety, ContextType.Energy, ContextType.Mood })
        {
            // Switches the need by signal instead of by a click, so the walk doesn't depend on the
            // panel, which differs between the two rows.
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(need, IsSwitchedByUser: false)));
            game.Host.Run(2);
            Assert.True(game.Host.RunUntil(() => ShownHands(game).Any(), mostSeconds: 10), $"No hand at {need}");
            // RunUntil gives false when the time runs out, so this means that no check during 15
            // seconds found two hands. A hand must have appeared first, or the test would prove
            // nothing.
            Assert.False(game.Host.RunUntil(() => ShownHands(game).Count() > 1, mostSeconds: 15, frame: 0.1f), $"Two hands at {need}");
        }
    }

    [Fact]
    public void The_microphone_is_not_requested_while_the_hand_points_at_the_next_tab()
    {
        using var game = new PetGame(hasLevels: true, hasTabs: true, tuning: [Lessons, ("recordAndSpeechPermissionRequests", "1")]);
        game.Host.Game.Microphone.State = SenseState.Off;
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        game.Host.Run(3);
        game.TakeGifts();
        Assert.True(game.Host.RunUntil(() => ShownHands(game).Any(), mostSeconds: 10));
        // Watches for 20 seconds while the hand is there. The request must not open in that time,
        // although the microphone is off and the tuning allows one.
        Assert.False(game.Host.RunUntil(() => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is PermissionRequestModal, 20, 0.1f));
    }

    [Theory]
    [InlineData("EnergyContext")]
    [InlineData("MoodContext")]
    public void Each_interrupted_lesson_resumes_even_if_the_clock_goes_back(string finalStep)
    {
        // The step's name goes into the tuning as a quoted JSON string, hence the escaped quotes.
        var tuning = new[] { Lessons, ("finalTutorialStep", $"\"{finalStep}\"") };
        var time = new DateTimeOffset(2026, 6, 8, 12, 0, 0, TimeSpan.Zero);
        var steps = new[] { TutorialStep.MoodContext, TutorialStep.SatietyContext, TutorialStep.HygieneContext, TutorialStep.EnergyContext };
        // Each round plays two gestures of a lesson, quits, and finishes the lesson in a second
        // game on the same folder. That game is disposed at the end of the round, before the next
        // round opens the save again.
        for (var lesson = 0; lesson < steps.Length; lesson++)
        {
            using (var game = new PetGame(_folder.Path, time, tuning: tuning))
            {
                var newcomer = new Newcomer(game);
                // Each finished lesson adds one need to the panel: one at the start, four when the
                // energy lesson begins.
                Assert.Equal(lesson + 1, newcomer.KnownNeeds);
                newcomer.Follow();
                newcomer.Follow();
            }
            // The second game starts a day before the first, so a saved time lies in the future.
            // After four rounds the clock has gone back four days.
            time -= TimeSpan.FromDays(1);
            using var next = new PetGame(_folder.Path, time, tuning: tuning);
            new Newcomer(next).FollowUntil(steps[lesson]);
        }
    }

    [Fact]
    public void Random_taps_break_no_lesson()
    {
        var minutes = RandomRun.IsLong ? 10 : 2;
        using var game = new PetGame(tuning: Lessons);
        // The fixed seed makes each run tap the same places, so a failure can be repeated.
        var visitor = new RandomHomePlayer(game, new Random(1));
        while (game.Host.SinceStart < TimeSpan.FromMinutes(minutes))
            visitor.Act();
        visitor.SettleAndCheck("after random taps");
        // close the settings, if they are open
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        // Whatever the taps have already completed, the hand must still be able to lead through
        // the rest.
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
    }

    /// <summary>Older versions had no tutorial but already looked up a few of its steps, so their saves have entries for those steps only.</summary>
    [Fact]
    public void A_save_from_before_the_tutorial_keeps_all_needs_and_repeats_no_known_lesson()
    {
        using (var game = new PetGame(_folder.Path))
        {
            TutorialStep[] asked = [TutorialStep.Squishing, TutorialStep.EggRoomTutorialTypeEgg, TutorialStep.Feeding, TutorialStep.Washing,
                TutorialStep.MiniGameOpening, TutorialStep.GardenOpening, TutorialStep.EnergyContext];
            // The entries are written straight into the saved package. The steps for mood, satiety
            // and hygiene are missing, and the next game must not take them for unfinished lessons
            // and hide those needs.
            game.Host.Do(() => game.Resolve<ISavingService>().GetPackage("TUTORIAL", new Dictionary<string, bool>()).Item = asked.ToDictionary(step => $"{step}", _ => true));
        }
        using var next = new PetGame(_folder.Path, tuning: Lessons);
        var (player, newcomer) = (new Player(next), new Newcomer(next));
        foreach (var need in Need.All)
        {
            player.GoTo($"{need.Property}");
            next.Host.Run(5);
        }
        Assert.Equal(Need.All.Count, newcomer.KnownNeeds);
        // the hands take turns
        player.GoTo("Mood");
        next.Host.Run(30, frame: 0.05f);
        // only four tutorial hands appear: at the lamp, which always has one, at the film button, at the tasks and at the side panel's arrow,
        // which may still be sliding in from the side, so only the hands' heights are compared
        Assert.Equal(4, next.Host.Log.Where(entry => entry.Text.StartsWith(HelpingHand.Sign)).Select(entry => entry.Text.Split(',')[^1]).Distinct().Count());
    }

    /// <summary>
    /// Searches anew at each use, so a caller that has to follow one particular hand must keep the
    /// result.
    /// </summary>
    private static IEnumerable<HelpingHand> ShownHands(PetGame game) =>
        game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<HelpingHand>()).Where(hand => hand.IsShown);
}

/// <summary>A simulated new player that only repeats the gestures of the tutorial hand.</summary>
internal sealed class Newcomer
{
    private readonly PetGame _game;
    private readonly Player _player;
    private readonly HandFollower _follower;
    /// <summary>
    /// The pointer's last position. Gliding starts from it and the release happens there, so each
    /// press and move has to update it.
    /// </summary>
    private Vector2 _place;
    /// <summary>
    /// The number of log entries already dealt with, so that a hand isn't followed twice.
    /// </summary>
    private int _read;

    /// <summary>
    /// The newest hand entry since the last gesture, or null if there is none, as the default entry
    /// has no text. Older unread hands are passed over.
    /// </summary>
    private string? Shown => _game.Host.Log.Skip(_read).LastOrDefault(entry => entry.Text.StartsWith(HelpingHand.Sign)).Text;

    public Newcomer(PetGame game)
    {
        (_game, _player) = (game, new Player(game));
        _follower = new HandFollower(Press, Glide, () => _player.Release(_place));
    }

    /// <summary>
    /// Counts the needs that can be seen in the bottom panel, since those not yet taught are hidden
    /// there.
    /// </summary>
    public int KnownNeeds => _game.Home.Container.Resolve<BottomPanel>().Views.Count(view => view.Node.IsActiveInTree);

    /// <summary>
    /// Does nothing if the step is already completed. Otherwise it repeats gestures, and it fails
    /// at the hundredth with the latest log entries, so a lesson that goes round in circles can't
    /// hang the test.
    /// </summary>
    public void FollowUntil(TutorialStep step)
    {
        for (var gestures = 0; !IsDone(); gestures++)
        {
            Assert.True(gestures < 100, $"The lesson never ends:\n{string.Join('\n', _game.Host.Log.TakeLast(8))}");
            Follow();
            // the step may complete after a delay, without the tutorial hand appearing again
            _game.Host.RunUntil(() => Shown is not null || IsDone());
        }

        bool IsDone() => _game.Resolve<ITutorialService>().IsStepCompleted(step);
    }

    /// <summary>Waits for the tutorial hand and performs its gesture once.</summary>
    public void Follow()
    {
        Assert.True(_game.Host.RunUntil(() => Shown is not null), $"No hand appears after:\n{string.Join('\n', _game.Host.Log.TakeLast(8))}");
        var shown = Shown!;
        // Moved forward after the entry was copied, because Shown would be null from here on, and
        // before the gesture, so that a hand appearing during the gesture counts as new.
        _read = _game.Host.Log.Count;
        _follower.Follow(shown);
    }

    private void Press(Vector2 place) => _player.Press(_place = place);

    /// <summary>
    /// Moves in twelve equal steps instead of one jump, so the game sees a drag. The start is
    /// copied first because the position changes in the loop: step 3 lies a quarter of the way
    /// along, and step 12 exactly at the target.
    /// </summary>
    private void Glide(Vector2 to)
    {
        const int frames = 12;
        var from = _place;
        for (var frame = 1; frame <= frames; frame++)
            _player.Move(_place = Vector2.Lerp(from, to, frame / (float)frames));
    }
}
