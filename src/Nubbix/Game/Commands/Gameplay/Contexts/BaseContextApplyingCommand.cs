using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.AppSession;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

/// <summary>Base for commands that open the screen of a care context. The change may show an interstitial advert or an offer.</summary>
public abstract class BaseContextApplyingCommand : Command
{
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IInAppMonetizationService _offers = null!;
    [Inject("VivarokNavigator")] private readonly StackNavigator _navigator = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAppSessionService _session = null!;
    [Inject] private readonly IGameStatsService _stats = null!;
    [Inject] private readonly Waits _waits = null!;

    private bool _isContextActivated;

    protected abstract ContextType GameContextPropertyType { get; }

    /// <summary>Sets whether the player did anything in the previous context. The remote config can make that a condition for the interstitial advert.</summary>
    public BaseContextApplyingCommand SetActivationFlag(bool isActivated)
    {
        _isContextActivated = isActivated;
        return this;
    }

    protected async Task<T> NavigateTo<T>() where T : StackScreen
    {
        _stats.IncrementContextChangeCount();
        _stats.SetActiveContext(GameContextPropertyType);
        var changeNumber = _stats.CurrentSessionContextChangeCount;
        if (IsTimeForInterstitial())
            await _ads.TryShowInterstitial(InterstitialPlacements.CONTEXT_CHANGED_TO + GameContextPropertyType);
        // give up if another context change started while this one waited for the advert
        if (changeNumber != _stats.CurrentSessionContextChangeCount)
            throw new OperationCanceledException($"The change to {GameContextPropertyType} was superseded by a later one");
        _waits.Forget(_offers.ShowOfferAt(new Placement(OfferPlacement.ChangeContext, GameContextPropertyType)));
        return _navigator.Current is null ? _navigator.ResetTo<T>() : _navigator.ReplaceWith<T>();
    }

    /// <summary>True when this session's number of context changes reaches a configured threshold, and after that on every nth change, where n is configured too.</summary>
    private bool IsTimeForInterstitial()
    {
        if (_remoteConfig.GetValue("interAfterContextActivity").BoolValue && !_isContextActivated)
            return false;

        var startKey = _session.GetSessionNumber() == 1 ? "firstSessionInterAfterContextsSwitch" : "followSessionInterAfterContextsSwitch";
        var beyond = _stats.CurrentSessionContextChangeCount - _remoteConfig.GetValue(startKey).LongValue;
        var period = _remoteConfig.GetValue("interEachContextSwitch").LongValue;
        return beyond == 0 || beyond > 0 && period != 0 && beyond % period == 0;
    }
}
