using System.Numerics;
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
    [InlineData("false", TutorialStep.EggRoomTutorialTypeEgg)]
    [InlineData("true", TutorialStep.MiniGameOpening)]
    public void The_bubble_leads_to_the_step_that_the_short_mood_lesson_waits_for(string gamesFirst, TutorialStep detour)
    {
        using var game = new PetGame(tuning: [Lessons, ("fullVivarokTutorial", "false"), ("gamesTabTutorial", gamesFirst)]);
        new Newcomer(game).FollowUntil(TutorialStep.Squishing);
        var (follower, tutorial) = (new Follower(game), game.Resolve<ITutorialService>());
        follower.FulfilWish();
        Assert.True(tutorial.IsStepCompleted(detour), $"The bubble led to {follower.Wishes[0]}");
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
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
        // but the hand always points at the lamp, and at what is new: once on the mood screen, and then at the tasks
        Assert.Equal(3, next.Host.Log.Where(entry => entry.Text.StartsWith(HelpingHand.Sign)).Select(entry => entry.Text).Distinct().Count());
    }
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
