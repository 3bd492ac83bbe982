using Corvadel.InApp;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers.Appliers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Offers;

/// <summary>
/// Grants each purchase exactly once, even after a crash: the goods and the order id go into one save, and the order is confirmed to the store only once that save
/// is on disk. A redelivered order is recognized by its id.
/// </summary>
public sealed class OffersService(
    FeaturesAppliersFactory appliers, IInAppService inApp, IAdsMonetizationService ads, ISubOfferPresenter subscription, AgeQuestion age, IGifts gifts, ILevelsRewardsService rewards,
    ICustomizationService customization, IRemoteConfigService remoteConfig, ISavingService saving, DataFolder folder, TypedJson json, IAnalyticsService analytics, SignalBus signals, Waits waits, Log log) : IOffersService, IInitializable
{
    private const string PendingKey = "OffersService/PENDING_OFFERS_KEY";
    private const string ReceivedKey = "OffersService/RECEIVED_ORDERS";

    private List<Offer> _offers = [];
    private Dictionary<string, string> _pending = null!;
    private List<string> _received = null!;
    private bool _isBuying;
    private string? _processingProductId;

    public void Initialize() => signals.Subscribe<PurchaseReceiveSignal>(signal =>
    {
        // the purchase in progress is handled by TryBuy
        if (signal.PurchaseData.ProductId != _processingProductId)
            waits.Forget(ReceiveLate(signal.PurchaseData));
    });

    public Task Bootstrap()
    {
        _pending = saving.GetPackage<Dictionary<string, string>>(PendingKey, []).Item;
        _received = saving.GetPackage<List<string>>(ReceivedKey, []).Item;
        _offers = remoteConfig.GetValue("offers").WithoutDefault.ParseEach<Offer>(CanBeGiven);
        return Task.CompletedTask;
    }

    public Offer GetOfferById(string offerId) => _offers.Find(offer => offer.Id == offerId) ?? new Offer();

    public async Task<bool> TryReceiveOffer(string offerId, string placement, bool showPresenter = true, params IFeatureArgs[] extraArgs)
    {
        if (_offers.Find(offer => offer.Id == offerId) is not { } offer)
        {
            log.Error($"Offer {offerId} not found");
            return false;
        }
        var isReceived = offer.Type switch
        {
            OfferType.Free => await GiveFree(offer, extraArgs),
            OfferType.Ads => await ads.TryShowRewarded(RewardableVideoPlacements.OFFER_SERVICE_RECEIVE_BY_ADS) && await GiveFree(offer, extraArgs),
            OfferType.Product => await TryBuy(new CachedOfferData(offer, showPresenter, extraArgs)),
            _ => false,
        };
        if (!isReceived)
            return false;

        analytics.TrackEvent("offer", "received", new() { ["offer_id"] = offer.Id, ["offer_type"] = $"{offer.Type}", ["placement"] = placement });
        if (showPresenter)
            await gifts.Show();
        if (offer.Type == OfferType.Product)
            subscription.TryShowAfterPurchase();
        return true;
    }

    private async Task<bool> GiveFree(Offer offer, IFeatureArgs[] args)
    {
        await WaitForRewardsService();
        saving.SaveTogether(() => Give(offer.Features, args));
        return true;
    }

    private async Task<bool> TryBuy(CachedOfferData wanted)
    {
        // one purchase at a time, however often the button is pressed
        if (_isBuying)
            return false;
        _isBuying = true;
        var productId = wanted.Offer.ProductId;
        try
        {
            if (!await age.IsOldEnough())
                return false;
            await WaitForRewardsService();
            _processingProductId = productId;
            var earlier = _pending.GetValueOrDefault(productId);
            _pending[productId] = json.Write(wanted);
            saving.Save();
            try
            {
                return Receive(await inApp.PurchaseProduct(productId), wanted);
            }
            catch (PurchaseFailException failure) when (failure.Reason == StoreFailureReason.ExistingPurchasePending && earlier is not null)
            {
                // an older payment for this product is still pending: keep what the player chose (such as an outfit) for that payment
                _pending[productId] = earlier;
                return false;
            }
        }
        catch (PurchaseFailException failure) when (failure.Type == PurchaseFailureType.Deferred || failure.Reason == StoreFailureReason.UserCancelled)
        {
            log.Message($"\"{productId}\" wasn't bought: {failure}");
            return false;
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Error($"\"{productId}\" can't be bought", exception);
            return false;
        }
        finally
        {
            (_isBuying, _processingProductId) = (false, null);
        }
    }

    /// <summary>Handles a purchase that arrives outside TryBuy: a deferred payment, one interrupted by a crash, or a permanent one reported again.</summary>
    private async Task ReceiveLate(PurchaseData purchase)
    {
        await WaitForRewardsService();
        var pending = purchase.IsOpen ? PendingOfferFor(purchase.ProductId) : null;
        var wanted = pending ?? OfferFor(purchase.ProductId);
        if (wanted is null)
        {
            log.Error($"No offer sells \"{purchase.ProductId}\", so it can't be given");
            return;
        }
        // without a pending offer, the purchase has already been tracked
        if (pending is not null && IsNew(purchase))
            inApp.TrackPurchaseSuccess(purchase);
        Receive(purchase, wanted, isLate: true);
        if (rewards.HasRewards)
            await gifts.GiveWhenFree();
    }

    /// <summary>Grants the goods once per order, and the restorable features every time the order is reported. False for a consumable that was already granted.</summary>
    private bool Receive(PurchaseData purchase, CachedOfferData wanted, bool isLate = false)
    {
        var isNew = IsNew(purchase);
        saving.SaveTogether(() =>
        {
            var missing = customization.ChestsSetConfig.Chests.Where(look => !customization.IsChestOwned(look)).ToArray();
            Give(wanted.Offer.Features.Where(feature => isNew || feature.IsRestorable), wanted.Args);
            if (!isNew)
                return;
            _received.Add(purchase.TransactionId);
            _pending.Remove(purchase.ProductId);
            // a purchase that arrives outside TryBuy has no offer screen open to show the new outfits, so announce them
            if (isLate)
                Announce(missing.Where(customization.IsChestOwned));
        });
        if (purchase.IsOpen)
            waits.Forget(Confirm(purchase));
        return isNew || purchase.Type != ProductKind.Consumable;
    }

    private bool IsNew(PurchaseData purchase) => purchase.IsOpen && !_received.Contains(purchase.TransactionId);

    /// <summary>Confirms the order once the save is on disk. If the save can't be written, the store delivers the order again at the next start.</summary>
    private async Task Confirm(PurchaseData purchase)
    {
        await waits.Await(folder.Written);
        if (folder.IsWritable)
            inApp.ConfirmPurchase(purchase);
    }

    private void Give(IEnumerable<Feature> features, IFeatureArgs[] args)
    {
        foreach (var feature in features)
        {
            try
            {
                appliers.Create(feature, args.FirstOrDefault(arg => arg.Type == feature.Type))?.Apply();
            }
            catch (Exception exception)
            {
                log.Error($"The player didn't get {feature.Type} \"{feature.Value}\"", exception);
            }
        }
    }

    private void Announce(IEnumerable<ChestConfig> looks)
    {
        var announcements = new LevelRewards();
        announcements.Rewards.AddRange(looks.Select(look => new LookReward { LookId = look.Id }));
        rewards.EnqueueRewardConfigFromCustomRewards(announcements);
    }

    private Task WaitForRewardsService() => rewards.IsBootstrapped ? Task.CompletedTask : waits.Until(() => rewards.IsBootstrapped);

    private CachedOfferData? OfferFor(string productId) =>
        _offers.Find(offer => offer.Type == OfferType.Product && offer.ProductId == productId) is { } offer ? new(offer, true, []) : null;

    private CachedOfferData? PendingOfferFor(string productId)
    {
        if (!_pending.TryGetValue(productId, out var text))
            return null;
        try
        {
            return json.Read<CachedOfferData>(text);
        }
        catch (Exception exception)
        {
            log.Error($"The player's choice for \"{productId}\" can't be read", exception);
            return null;
        }
    }

    /// <summary>Validates an offer, so that a broken one is never sold.</summary>
    private bool CanBeGiven(Offer offer)
    {
        try
        {
            offer.Features.ForEach(feature => appliers.Create(feature));
            return offer.Id != "" && (offer.Type != OfferType.Product || offer.ProductId != "");
        }
        catch (Exception exception)
        {
            log.Error($"\"{offer.Id}\" isn't offered", exception);
            return false;
        }
    }
}
