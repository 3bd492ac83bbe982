using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>A video badge on the light switch, shown if putting the pet to sleep also starts the rewarded advert that skips sleep time.</summary>
public sealed class InstantTimeskipIcon : DataBindingView
{
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;

    private readonly RectNode _mark = VideoMark.Template();

    public RectNode Template() => new RectNode("Instant skip", this, _mark).Stretch();

    protected override void OnWake()
    {
        // decided only once, or the badge would appear when the first, free time skip ends
        var isInstant = _remoteConfig.GetValue("instantTimeskip").BoolValue && !_remoteConfig.GetValue("isPlayWallEnabled").BoolValue && _tutorial.IsStepCompleted(TutorialStep.TimeSkip);
        BindData(() => isInstant && _ads.IsAdsEnabled, isShown => _mark.IsActive = isShown);
    }
}
