using System.Numerics;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;

namespace Nubbix.UI.OfflineExperience;

/// <summary>The offline experience offer is over: taken, declined, or there was none.</summary>
public readonly record struct OfflineXPClosedSignal;

/// <summary>Offers the experience that the pet has gathered while the game was closed, for watching a video advert. Closing the screen forfeits the experience.</summary>
public sealed class OfflineXPScreen : DefaultModal
{
    private bool _isAnswered;

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly IExperienceService _experienceService = null!;
    [Inject] private readonly IOfflineExperienceService _offlineExperienceService = null!;
    [Inject] private readonly IAdsMonetizationService _adsMonetizationService = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly IAudioService _audio = null!;

    private Button TakeExpButton { get; init; } = null!;

    public static RectNode Template(Container scope)
    {
        var amount = Caption.Template("offline/amount", new Label { Size = 64, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true },
            new { xp = (int)scope.Resolve<IOfflineExperienceService>().OfflineXP });
        (amount.SizeDelta, amount.AnchoredPosition) = (new Vector2(440, 80), new Vector2(0, 10));
        var star = Thing.Template("star", 150);
        star.AnchoredPosition = new Vector2(0, 116);
        var bar = OfflineExperienceBar.Template();
        bar.AnchoredPosition = new Vector2(0, -74);
        var take = TextButton.Template("Take", "offline/take", Look.Energy);
        take.AnchoredPosition = new Vector2(0, -184);
        take.Add(VideoMark.Template());
        return new OfflineXPScreen { TakeExpButton = take.Get<Button>()! }.Build("offline/title", new Vector2(560, 560), hasCross: true, star, amount, bar, take);
    }

    protected override void OnStart()
    {
        base.OnStart();
        TakeExpButton.Clicked += () => Waits.Forget(Take);
        _audio.GetSource("welcome", Lifetime)?.Play();
    }

    protected override void HandleCloseButtonClick()
    {
        if (_isAnswered)
            return;
        _isAnswered = true;
        Close();
    }

    private async Task Take()
    {
        if (_isAnswered)
            return;
        var isEarned = false;
        _isAnswered = true;
        try
        {
            isEarned = await _adsMonetizationService.TryShowRewarded(RewardableVideoPlacements.OFFLINE_XP_APPLY);
        }
        finally
        {
            _isAnswered = isEarned;
        }
        if (!isEarned)
            return;
        _analyticsService.TrackEvent("offline_xp", "reward_completed");
        _experienceService.AddExperience(_offlineExperienceService.OfflineXP);
        Close();
    }

    private void Close()
    {
        Navigator.CreateCloseRequest(this);
        _signalBus.Fire<OfflineXPClosedSignal>();
    }
}
