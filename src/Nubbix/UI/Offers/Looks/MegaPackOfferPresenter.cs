using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Timers;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Offers;

/// <summary>New outfit packs are on offer, and their timer has restarted.</summary>
public readonly record struct MegaPackOfferStatusUpdatedSignal(bool Enabled);

public readonly record struct MegaPackOfferPurchaseStarted;
public readonly record struct MegaPackOfferPurchaseCompleted(bool IsSuccess, string OfferId);

/// <summary>Offers packs of several outfits. The config can list different packs for the first time the offer is shown, the second time, and so on.</summary>
public sealed class MegaPackOfferPresenter(
    ICustomizationService customization, IOffersService offers, IInAppService inApp, IRemoteConfigService remoteConfig, ITimersService timers, ISavingService saving,
    SignalBus signals, [Inject(NavigatorId.RootOffers)] StackNavigator navigator, [Inject(NavigatorId.RootScreens)] StackNavigator screens, Clock clock)
    : IOfferPresenter, IAwaitableOfferPresenter
{
    private const string TimerKey = "MegaPackOfferScreen/OFFER_TIMER_KEY";

    private ISaveContainer<int> _showSerial = null!;
    private List<Pack>? _packs;

    public sealed record Pack(Offer Offer, IReadOnlyList<ChestConfig> Looks);

    public bool IsActive { get; private set; } = true;

    /// <summary>Timer for the offer's remaining time.</summary>
    public Timer? Timer => timers.GetTimer(TimerKey);

    public void Initialize()
    {
        _showSerial = saving.GetPackage("MegaPackOfferScreen/SHOW_SERIAL", 0);
        signals.Subscribe<TimerExpiredSignal>(signal => IsActive &= signal.Key != TimerKey);
        signals.Subscribe<MegaPackOfferPurchaseCompleted>(OnPurchaseCompleted);
    }

    public IAwaitableScreen? Present(Placement placement)
    {
        if (!remoteConfig.GetValue("megaPackOfferShow").BoolValue || !IsActive)
            return null;
        SetUp(_showSerial.Item);
        _showSerial.Item++;
        var wanted = placement.FindChest(customization);
        if (_packs?.Find(pack => wanted is null || pack.Looks.Contains(wanted)) is not { } pack || !HasNewLook(pack))
            return null;
        var parameters = MegaPackOfferScreen.GetContextDecorator(pack, $"{placement.OfferPlacement}");
        return remoteConfig.GetValue("megaPackAlterScreen").BoolValue ? navigator.Push<MegaPackOfferAlternativeScreen>(parameters) : navigator.Push<MegaPackOfferScreen>(parameters);
    }

    private void OnPurchaseCompleted(MegaPackOfferPurchaseCompleted purchase)
    {
        if (!purchase.IsSuccess)
            return;
        _packs?.RemoveAll(pack => pack.Offer.Id == purchase.OfferId);
        // the time may have run out during the purchase
        IsActive &= _packs?.Count > 0;
        // open the wardrobe to show the bought outfits
        if (screens.Front is not CustomizationChestsSliderScreen)
            screens.Push<CustomizationChestsSliderScreen>();
    }

    /// <summary>
    /// Selects the packs that the config lists for showing number showSerial, or else the default packs, and restarts the timer. If the default packs were already
    /// selected for the previous showing and still apply, nothing changes.
    /// </summary>
    private void SetUp(int showSerial)
    {
        var isLastListOver = _packs is null || ListFor(showSerial - 1) is not null;
        if ((ListFor(showSerial) ?? (isLastListOver ? CommonList() : null)) is not { } ids)
            return;
        _packs = [.. ids.Distinct().Select(offers.GetOfferById).Select(offer => new Pack(offer, LooksIn(offer))).Where(pack => HasNewLook(pack) && IsSold(pack))];
        if (_packs.Count == 0)
            return;
        IsActive = true;
        timers.SetupTimer(TimerKey, clock.UtcNow.AddSeconds(remoteConfig.GetValue("megaPackOfferDuration").DoubleValue));
        signals.Fire(new MegaPackOfferStatusUpdatedSignal(true));
    }

    private bool HasNewLook(Pack pack) => !pack.Looks.All(customization.IsChestOwned);
    private bool IsSold(Pack pack) => inApp.GetSafeProductPriceString(pack.Offer.ProductId) is not null;

    private List<string>? ListFor(int showing) =>
        remoteConfig.GetValue("megaPackOffersPerShow").ParseList<List<string>>().ElementAtOrDefault(showing) is { Count: > 0 } ids ? ids : null;

    /// <summary>The packs in "megaPackOffers", or the single pack in "megaPackOffer" if that list can't be read.</summary>
    private List<string> CommonList() =>
        (remoteConfig.GetValue("megaPackOffers").WithoutDefault with { Failed = null }).Parse<List<string>>() ?? [remoteConfig.GetValue("megaPackOffer").StringValue];

    private ChestConfig[] LooksIn(Offer offer)
    {
        var ids = offer.Features.Find(feature => feature.Type == FeatureType.ChestOfferList) is { } looks ? ParameterVariant.Read<List<string>>(looks.Value) : [];
        return [.. ids.Select(id => customization.ChestsSetConfig.Chests.FirstOrDefault(chest => chest.Id == id)).OfType<ChestConfig>()];
    }
}
