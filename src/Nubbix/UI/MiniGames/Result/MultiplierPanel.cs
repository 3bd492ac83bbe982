using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.MiniGames;

/// <summary>A button on a mini game's result screen that gives bonus experience for watching a video advert, once.</summary>
public sealed class MultiplierPanel(MiniGameResult result, bool isWanted) : MiniGameRewardBasePanel
{
    /// <summary>Seconds between the bonus and the button's disappearance.</summary>
    private const float Stay = 0.3f;

    private bool _isWatching;

    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IGifts _gifts = null!;

    public override bool IsWanted => isWanted;

    private int Bonus => 2 * result.Experience * result.Multiplier;

    public RectNode Template()
    {
        var button = TextButton.Template("Bonus", "play/experience", Look.Mood, this, new ComponentScaleAnimation());
        button.Add(VideoMark.Template());
        button.Get<PButtonLocalization>()!.Tokens = new { count = Bonus };
        button.Get<Button>()!.Clicked += () => Waits.Forget(HandleRewardButton);
        (button.AnchoredPosition, button.IsActive) = (new Vector2(0, -132), false);
        return button;
    }

    private async Task HandleRewardButton()
    {
        if (_isWatching)
            return;
        _isWatching = true;
        try
        {
            if (!await _ads.TryShowRewarded(RewardableVideoPlacements.GetRewardableVideoPlacements(result.Game.Id) ?? ""))
                return;
            await _gifts.Give(new ExperienceLevelReward { Experience = Bonus });
            await Waits.Delay(Stay);
            Node.IsActive = false;
        }
        finally
        {
            _isWatching = false;
        }
    }
}
