using System.Diagnostics.CodeAnalysis;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Timers;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Offers;

/// <summary>The limited-time offer has started or ended.</summary>
public readonly record struct LimitedOfferStatusUpdatedSignal(bool Enabled);

public readonly record struct LimitedOfferPurchaseStarted;
public readonly record struct LimitedOfferPurchaseCompleted(bool IsSuccess);

/// <summary>The player has bought the limited-time offer.</summary>
public readonly record struct LimitedOfferReceivedSignal;

/// <summary>
/// Picks an outfit that the player doesn't own and offers it with extra items for a limited time, followed by a cooldown.
/// The outfit that contains the player's item from the tutorial is offered first.
/// </summary>
public sealed class LimitedOfferPresenter(
    ICustomizationService customization, IOffersService offers, IInAppService inApp, IRemoteConfigService remoteConfig, ITimersService timers, IAnalyticsService analytics,
    ISavingService saving, SignalBus signals, [Inject(NavigatorId.RootOffers)] StackNavigator navigator, Random random, Clock clock)
    : IOfferPresenter, IAwaitableOfferPresenter, IGameBootstrappedListener, ITickable
{
    public const string OfferId = "chestLimitedOffer";

    private const string WindowTimer = "limitedOfferTimer", PauseTimer = "limitedOfferTimeout";
    private const double MostMinutes = 365 * 24 * 60;

    private ISaveContainer<string> _chestId = null!;
    private TimeSpan _window, _pause;
    private bool _isStarted;

    /// <summary>The outfit of the latest offer; still set during the cooldown after it.</summary>
    public ChestConfig? Chest { get; private set; }

    [MemberNotNullWhen(true, nameof(Chest))]
    public bool IsActive => Chest is not null && !timers.IsExpired(WindowTimer);

    /// <summary>Timer for the offer's remaining time.</summary>
    public Timer? Timer => timers.GetTimer(WindowTimer);

    public IAwaitableScreen? Present(Placement placement)
    {
        if (!IsActive || placement.FindChest(customization) is { } wanted && wanted != Chest)
            return null;
        var moment = $"{placement.OfferPlacement}";
        analytics.TrackEvent("limited_offer_screen", "shown", new() { ["placement"] = moment });
        return navigator.Push<LimitedChestOfferScreen>(LimitedChestOfferScreen.GetContextDecorator(Chest, offers.GetOfferById(OfferId), moment, timerEnabled: true));
    }

    public void HandleGameBootstrap()
    {
        // if the store has no price for the product, the offer never starts, so its button stays hidden
        if (inApp.GetSafeProductPriceString(offers.GetOfferById(OfferId).ProductId) is null)
            return;
        (_window, _pause, _isStarted) = (Minutes("limitedOfferShowedTime"), Minutes("limitedOfferTimeout"), true);
        _chestId = saving.GetPackage("LIMITED_OFFER_SELECTED_CHEST_ID", "");
        Chest = Find(_chestId.Item);
        EndIfOwned();
        TryBegin();
        signals.Subscribe<TimerExpiredSignal>(OnTimerExpired);
        signals.Subscribe<NewCustomizationUnlockedEvent>(EndIfOwned);
        signals.Subscribe<LimitedOfferReceivedSignal>(End);
    }

    void ITickable.Tick()
    {
        if (!_isStarted)
            return;
        timers.Limit(WindowTimer, _window);
        timers.Limit(PauseTimer, _pause);
    }

    private void EndIfOwned()
    {
        if (IsActive && customization.IsChestOwned(Chest))
            End();
    }

    private void OnTimerExpired(TimerExpiredSignal signal)
    {
        if (signal.Key == WindowTimer)
            End();
        else if (signal.Key == PauseTimer)
            TryBegin();
    }

    private void TryBegin()
    {
        if (!timers.IsExpired(PauseTimer) || !timers.IsExpired(WindowTimer))
            return;
        Chest = Choose();
        if (Chest is null)
            return;
        _chestId.Item = Chest.Id;
        timers.SetupTimer(WindowTimer, clock.UtcNow + _window);
        timers.SetupTimer(PauseTimer, DateTimeOffset.UnixEpoch);
        signals.Fire(new LimitedOfferStatusUpdatedSignal(true));
    }

    /// <summary>Ends the offer and starts the cooldown, after it has expired or the player owns the outfit.</summary>
    private void End()
    {
        timers.SetupTimer(PauseTimer, clock.UtcNow + _pause);
        timers.SetupTimer(WindowTimer, DateTimeOffset.UnixEpoch);
        signals.Fire(new LimitedOfferStatusUpdatedSignal(false));
    }

    /// <summary>Picks the next unowned outfit from the "limitedOfferChests" setting, wrapping around. If the player owns all of those, picks a random unowned outfit.</summary>
    private ChestConfig? Choose()
    {
        var preferred = remoteConfig.GetValue("limitedOfferChests").WithoutDefault.ParseList<string>();
        if (customization.ActualItemsSetConfig.TryGetItemById(customization.InitialCustomizationItemId, out var first) && customization.IsItemBelongsToChest(first, out var begun))
            preferred = [begun.Id, .. preferred.Where(id => id != begun.Id)];
        var last = preferred.IndexOf(_chestId.Item);
        var next = Enumerable.Range(1, preferred.Count).Select(step => Find(preferred[(last + step) % preferred.Count])).FirstOrDefault(IsUnowned);
        if (next is not null)
            return next;
        var others = customization.ChestsSetConfig.Chests.Where(IsUnowned).ToArray();
        return others.Length == 0 ? null : others[random.Next(others.Length)];
    }

    private bool IsUnowned(ChestConfig? chest) => chest is not null && !customization.IsChestOwned(chest);
    private ChestConfig? Find(string id) => customization.ChestsSetConfig.Chests.FirstOrDefault(chest => chest.Id == id);
    private TimeSpan Minutes(string key) => TimeSpan.FromMinutes(Math.Clamp(remoteConfig.GetValue(key).DoubleValue, 0, MostMinutes));
}
