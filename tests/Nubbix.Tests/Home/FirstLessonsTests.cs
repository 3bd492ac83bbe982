using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Home;

/// <summary>The first ten minutes of somebody who has never seen the game.</summary>
public sealed class FirstLessonsTests : IDisposable
{
    private static readonly (string, string) Lessons = ("skipTutorial", "false");

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Whoever_only_follows_the_hand_learns_to_look_after_the_pet()
    {
        using var game = new PetGame(tuning: Lessons);
        new Newcomer(game).FollowUntil(TutorialStep.MoodContext);
        Assert.InRange(game.Host.SinceStart, TimeSpan.Zero, TimeSpan.FromMinutes(3));
    }
}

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

    public void FollowUntil(TutorialStep step)
    {
        var tutorial = _game.Resolve<ITutorialService>();
        while (!tutorial.IsStepCompleted(step))
            Follow();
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
