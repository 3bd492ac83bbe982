using System.Numerics;
using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.MiniGames;

/// <summary>The banner of the featured mini game. When the player has played enough games to earn an egg, its button claims the egg instead of starting the game.</summary>
public sealed class MiniGamesBannerGameView(MiniGameConfig game, int multiplier) : DataBindingView
{
    /// <summary>Milliseconds from the end of the cooldown until the progress replaces the timer.</summary>
    private const int ProgressDelay = 100;

    [Inject] private readonly ILootBoxesTasksManager _tasks = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;

    public static RectNode Template(MiniGameConfig game, int multiplier)
    {
        var play = MiniGamesBanner.Button("Play", "games/play", Look.Mood);
        play.Add(new ComponentScaleAnimation { FromScale = new(1), ToScale = new(1.05f), Duration = 0.8f, Ease = Ease.InOutSine, Loops = int.MaxValue, IsBackAndForth = true });
        var egg = new RectNode("Egg task", MiniGamesBannerGameTaskProgress.Template(), MiniGamesBannerLootBoxTimer.Template()) { Anchor = Vector2.Zero, AnchoredPosition = new Vector2(136, 152) };
        var banner = MiniGamesBanner.Frame($"{game.GameThumbnail}-wide", game.GameNameLocalizationKey, new MiniGamesBannerGameView(game, multiplier),
            play, MiniGamesBanner.Button("Claim", "games/claim", Look.Energy), egg);
        if (multiplier > 1)
            banner.Add(Badges.Multiplier(multiplier, new(-46, -40)));
        return banner;
    }

    protected override void OnWake()
    {
        var (play, claim, task) = (Node.Find("Play")!, Node.Find("Claim")!, _tasks.GetTask<PlaySeveralGamesTask>()!);
        BindData(task.IsCompleted, isCompleted => (play.IsActive, claim.IsActive) = (!isCompleted, isCompleted));
        BindData(task.IsCountDown, isResting => Node.Find("Jackpot")!.IsActive = isResting);
        BindData(() => Clock.UtcNow.ToUnixTimeMilliseconds() < task.CountDownMS + ProgressDelay, isResting => Node.Find("Task")!.IsActive = !isResting);
        play.Get<Button>()!.Clicked += Play;
        claim.Get<Button>()!.Clicked += () =>
        {
            _analytics.TrackEvent("games_screen", "claim_egg_pressed");
            Waits.Forget(task.ClaimReward());
        };
    }

    private void Play()
    {
        _analytics.TrackEvent("games_screen", "play_game_pressed", new Dictionary<string, object> { ["game_type"] = game.Id.ToString() });
        Command.Create<MiniGameLoadCommand>(Container).WithParams(new(game.Id, multiplier)).Execute();
    }
}
