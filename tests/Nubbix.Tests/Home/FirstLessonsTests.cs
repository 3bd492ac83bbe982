using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>The first ten minutes of somebody who has never seen the game.</summary>
public sealed class FirstLessonsTests : IDisposable
{
    private static readonly (string, string) Lessons = ("skipTutorial", "false");

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void Whoever_only_follows_the_hand_learns_to_look_after_the_pet_wherever_its_needs_are_shown(string hasBottomPanel)
    {
        using var game = new PetGame(tuning: [Lessons, ("useBottomTabbar", hasBottomPanel)]);
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        Assert.InRange(game.Host.SinceStart, TimeSpan.Zero, TimeSpan.FromMinutes(3));
        Assert.Equal(1, game.Experience.Level);
    }

    [Theory]
    [InlineData("false", TutorialStep.EggRoomTutorialTypeEgg, GameActivityType.LootBox)]
    [InlineData("true", TutorialStep.MiniGameOpening, GameActivityType.MiniGame)]
    public void Hand_and_bubble_lead_to_the_step_that_the_short_mood_lesson_waits_for(string gamesFirst, TutorialStep detour, GameActivityType activity)
    {
        using var game = new PetGame(tuning: [Lessons, ("fullVivarokTutorial", "false"), ("gamesTabTutorial", gamesFirst)]);
        new Newcomer(game).FollowUntil(TutorialStep.Squishing);
        var (follower, tutorial) = (new Follower(game), game.Resolve<ITutorialService>());
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish != GameActivityType.None && ShownHands(game).Any(), mostSeconds: 10));
        Assert.InRange(Vector2.Distance(ShownHands(game).Single().Finger.MiddleOnScreen, game.Home.Container.Resolve<InfoBubblePanel>().Place!.Value), 0, 50);
        follower.Player.Click("Bubble/Body");
        follower.Fulfil(activity);
        Assert.True(tutorial.IsStepCompleted(detour));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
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
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(need, IsSwitchedByUser: false)));
            game.Host.Run(2);
            Assert.True(game.Host.RunUntil(() => ShownHands(game).Any(), mostSeconds: 10), $"No hand at {need}");
            Assert.False(game.Host.RunUntil(() => ShownHands(game).Count() > 1, mostSeconds: 15, frame: 0.1f), $"Two hands at {need}");
        }
    }

    [Fact]
    public void Whoever_is_interrupted_in_every_lesson_goes_on_from_there_whatever_the_clock_says()
    {
        var time = new DateTimeOffset(2026, 6, 8, 12, 0, 0, TimeSpan.Zero);
        var steps = new[] { TutorialStep.MoodContext, TutorialStep.SatietyContext, TutorialStep.HygieneContext, TutorialStep.EnergyContext };
        for (var lesson = 0; lesson < steps.Length; lesson++)
        {
            using (var game = new PetGame(_folder.Path, time, tuning: Lessons))
            {
                var newcomer = new Newcomer(game);
                Assert.Equal(lesson + 1, newcomer.KnownNeeds);
                newcomer.Follow();
                newcomer.Follow();
            }
            time -= TimeSpan.FromDays(1);
            using var next = new PetGame(_folder.Path, time, tuning: Lessons);
            new Newcomer(next).FollowUntil(steps[lesson]);
        }
    }

    [Fact]
    public void Random_taps_spoil_no_lesson()
    {
        var minutes = RandomRun.IsLong ? 10 : 2;
        using var game = new PetGame(tuning: Lessons);
        var visitor = new HastyVisitor(game, new Random(1));
        while (game.Host.SinceStart < TimeSpan.FromMinutes(minutes))
            visitor.Act();
        visitor.ComeToRest("after random taps");
        // out of the settings
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
    }

    /// <summary>In its saves there are only the steps that somebody had asked for.</summary>
    [Fact]
    public void A_pet_from_before_the_lessons_keeps_all_its_needs_and_its_player_is_taught_nothing_that_he_knows()
    {
        using (var game = new PetGame(_folder.Path))
        {
            TutorialStep[] asked = [TutorialStep.Squishing, TutorialStep.EggRoomTutorialTypeEgg, TutorialStep.Feeding, TutorialStep.Washing,
                TutorialStep.MiniGameOpening, TutorialStep.GardenOpening, TutorialStep.EnergyContext];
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
        // only the lamp, which always has a hand, and two hints at what is new: the film button and the tasks
        Assert.Equal(3, next.Host.Log.Where(entry => entry.Text.StartsWith(HelpingHand.Sign)).Select(entry => entry.Text).Distinct().Count());
    }

    private static IEnumerable<HelpingHand> ShownHands(PetGame game) =>
        game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<HelpingHand>()).Where(hand => hand.IsShown);
}

/// <summary>Somebody who knows nothing but what the hand shows him.</summary>
internal sealed class Newcomer
{
    private readonly PetGame _game;
    private readonly Player _player;
    private readonly HandFollower _follower;
    private Vector2 _place;
    private int _read;

    private string? Shown => _game.Host.Log.Skip(_read).LastOrDefault(entry => entry.Text.StartsWith(HelpingHand.Sign)).Text;

    public Newcomer(PetGame game)
    {
        (_game, _player) = (game, new Player(game));
        _follower = new HandFollower(Press, Glide, () => _player.Release(_place));
    }

    public int KnownNeeds => _game.Home.Container.Resolve<BottomPanel>().Views.Count(view => view.Node.IsActiveInTree);

    public void FollowUntil(TutorialStep step)
    {
        for (var deeds = 0; !IsDone(); deeds++)
        {
            Assert.True(deeds < 100, $"The hand never gets to an end:\n{string.Join('\n', _game.Host.Log.TakeLast(8))}");
            Follow();
            // what was done may take its time, and need no hand any more
            _game.Host.RunUntil(() => Shown is not null || IsDone());
        }

        bool IsDone() => _game.Resolve<ITutorialService>().IsStepCompleted(step);
    }

    /// <summary>Waits for the hand, and does what it shows once.</summary>
    public void Follow()
    {
        Assert.True(_game.Host.RunUntil(() => Shown is not null), $"No hand comes any more after:\n{string.Join('\n', _game.Host.Log.TakeLast(8))}");
        var shown = Shown!;
        _read = _game.Host.Log.Count;
        _follower.Follow(shown);
    }

    private void Press(Vector2 place) => _player.Press(_place = place);

    private void Glide(Vector2 to)
    {
        const int frames = 12;
        var from = _place;
        for (var frame = 1; frame <= frames; frame++)
            _player.Move(_place = Vector2.Lerp(from, to, frame / (float)frames));
    }
}
