/*
 * Asks the player to watch an advert for more moves and reports the answer through a task. The
 * opener passes a placement with GetContextDecorator and awaits GetUserInputResult. A finished
 * advert, the close button and destruction all try to set _result; the first one wins, so the
 * caller gets a single answer.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Garden;

/// <summary>Offers more moves (actions that the player may take in the garden) for watching a video advert. The caller grants the moves.</summary>
public sealed class GardenMovesModal : DefaultModal
{
    public const string PLACEMENT = "GardenMovesModal/PLACEMENT";

    private readonly RectNode _watchButton = TextButton.Template("Watch", "reward/watch", Look.Mood).In(0, -170);
    private readonly TaskCompletionSource<bool> _result = new();

    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject(PLACEMENT)] private readonly object _placement = null!;

    public int Moves { get; private init; }

    public static Action<Container> GetContextDecorator(object placement) => scope => scope.Value(placement, PLACEMENT);

    public static RectNode Template(Container scope)
    {
        // Read once, so that the number in the text is the same one that Moves gives to the
        // caller.
        var modal = new GardenMovesModal { Moves = (int)scope.Resolve<IRemoteConfigService>().GetValue("gardenRewardActionCount").LongValue };
        modal._watchButton.Add(VideoMark.Template());
        return modal.Build("garden/moves", new Vector2(580, 540), hasCross: true,
            Thing.Template("sun", 150).In(0, 76), BodyText("garden/moves-story", new Vector2(480, 90), -56, new { count = modal.Moves }), modal._watchButton);
    }

    /// <summary>True if the player has earned the moves.</summary>
    public Task<bool> GetUserInputResult() => _result.Task;

    protected override void OnStart()
    {
        base.OnStart();
        _analytics.TrackEvent("pop_up_garden_moves", "opened");
        _watchButton.Get<Button>()!.Clicked += () => Waits.Forget(Watch);
    }

    /// <summary>
    /// Keeps the caller from waiting forever if the modal goes away without an answer. It changes
    /// nothing once a result is set.
    /// </summary>
    protected override void OnDestroy() => _result.TrySetResult(false);

    protected override void HandleCloseButtonClick()
    {
        base.HandleCloseButtonClick();
        if (_result.TrySetResult(false))
            _analytics.TrackEvent("pop_up_garden_moves", "closed");
    }

    private async Task Watch()
    {
        // Without a reward the modal stays open, and the player can try again or close it.
        if (!await _ads.TryShowRewarded(RewardableVideoPlacements.GARDEN_MOVES_MODAL))
            return;
        // Calls the base version on purpose: the override in this class would set the result to
        // false first, and the true below would then be refused.
        base.HandleCloseButtonClick();
        if (_result.TrySetResult(true))
            _analytics.TrackEvent("pop_up_garden_moves", "success", new() { ["placement"] = $"{_placement}" });
    }
}
