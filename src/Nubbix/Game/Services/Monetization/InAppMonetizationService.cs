using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.AppSession;
using Nubbix.Services.InApp;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Monetization;

public interface IInAppMonetizationService
{
    void Bootstrap();

    /// <summary>Shows the offers of a placement. True if the player accepted the last one shown. Errors are logged, not thrown.</summary>
    Task<bool> ShowOfferAt(Placement placement);
}

/// <summary>
/// The offer engine: decides whether a placement (a point in the game) shows offers, which ones and how many in a row. Declining leads to fewer and cheaper offers;
/// this wears off day by day. An unrequested offer starts a cooldown. Offers that the player asks for ("manualPlacements") ignore the cooldown and the price tier
/// limit, and declining them has no effect. Even those are blocked if the config restricts their placement, or allows 0 offers in a row at the player's Exhaustion.
/// </summary>
public sealed class InAppMonetizationService(
    IOfferPresenterFactory factory, IReadOnlyList<IOfferPresenter> presenters, IRemoteConfigService remoteConfig, IAppSessionService session, ISavingService saving,
    SignalBus signals, Clock clock, Log log) : IInAppMonetizationService
{
    private OffersPresentingRCData _data = null!;
    private ISaveContainer<int> _weight = null!, _exhaustion = null!;
    private TimeSpan? _lastOfferShowTime;
    private bool _isPresenting;

    /// <summary>The player's willingness to buy: a score that accepting offers raises and declining lowers. A higher score unlocks more expensive price tiers.</summary>
    private int Weight
    {
        get => _weight.Item;
        set => _weight.Item = Math.Max(0, Math.Min(value, _data.MaxMonetizationWeight));
    }

    /// <summary>Offer fatigue: rises when the player declines, and limits the number of offers in a row.</summary>
    private int Exhaustion
    {
        get => _exhaustion.Item;
        set => _exhaustion.Item = Math.Max(0, Math.Min(value, _data.MaxUserExhaustion));
    }

    public void Bootstrap()
    {
        _data = new OffersPresentingRCData(remoteConfig);
        _weight = saving.GetPackage("IAP/Weight", _data.StartMonetizationWeight);
        _exhaustion = saving.GetPackage("IAP/Exhaustion", _data.StartUserExhaustion);
        var lastTimeOpen = saving.GetPackage("IAP/LastTimeOpen", DateTimeOffset.MinValue);
        var days = lastTimeOpen.Item == DateTimeOffset.MinValue ? 0 : (clock.UtcNow - lastTimeOpen.Item).TotalDays;
        // apply the current maxima before counting the days away, as they may have been lowered
        (Weight, Exhaustion) = (_weight.Item, _exhaustion.Item);
        Weight += (int)(days * _data.MonetizationWeightPerDay);
        Exhaustion += (int)(days * _data.UserExhaustionPerDay);
        lastTimeOpen.Item = clock.UtcNow;
        foreach (var presenter in presenters)
        {
            presenter.Initialize();
            if (presenter is IGameBootstrappedListener listener)
                signals.Subscribe<GameBootstrappedSignal>(listener.HandleGameBootstrap);
        }
    }

    public async Task<bool> ShowOfferAt(Placement placement)
    {
        var moment = placement.OfferPlacement;
        if (_isPresenting || !IsTimeFor(moment))
            return false;
        var isManual = _data.ManualPlacements.Contains(moment);
        try
        {
            var exhaustion = _data.ExhaustionGroups.First(group => group.MinExhaustion <= Exhaustion && Exhaustion <= group.MaxExhaustion);
            var (order, interruption) = StrategiesFor(moment, exhaustion);
            if (OffersFor(moment, isManual, order) is not { } offers)
                return false;
            _isPresenting = true;
            return await Present(offers, placement, exhaustion, interruption, isManual);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            log.Error($"Nothing is offered at {moment}. Do \"exhaustionGroups\", \"offerTypeTier\" and \"offerTierWeights\" fit together?", exception);
            return false;
        }
        finally
        {
            if (_isPresenting && !isManual)
                _lastOfferShowTime = clock.SinceStart;
            _isPresenting = false;
        }
    }

    /// <summary>Shows the offers in turn. One with nothing to show is skipped and doesn't count towards the limit on offers in a row.</summary>
    private async Task<bool> Present(IEnumerable<OfferType> offers, Placement placement, ExhaustionGroup exhaustion, CascadeInterruptionStrategy interruption, bool isManual)
    {
        var (isTaken, left) = (false, exhaustion.CascadeNumber);
        foreach (var offer in offers)
        {
            if (left <= 0)
                break;
            if (factory.GetScreenFor(offer, placement) is not { } screen)
                continue;
            left--;
            isTaken = await screen;
            if (isTaken)
                Accept(offer, exhaustion);
            else if (!isManual)
                Decline(exhaustion);
            if (interruption == (isTaken ? CascadeInterruptionStrategy.OnPurchase : CascadeInterruptionStrategy.OnReject))
                break;
        }
        return isTaken;
    }

    private void Accept(OfferType offer, ExhaustionGroup exhaustion)
    {
        var tier = _data.OfferTiers.First(one => one.Type == offer).Tier;
        Exhaustion += exhaustion.ExhaustionDecrease;
        Weight += _data.TierAddWeights.First(one => IsSame(one.Tier, tier)).AddedWeight;
    }

    private void Decline(ExhaustionGroup exhaustion)
    {
        Exhaustion += exhaustion.ExhaustionAddedOnCanceled;
        Weight += _data.WeightAddedWhenCancel;
    }

    private bool IsTimeFor(OfferPlacement moment) =>
        !_data.RestrictPlacements.Contains(moment)
        && (session.GetSessionNumber() != 1 || !_data.FirstSessionRestrictedPlacements.Contains(moment))
        && (_data.IgnoringTimeoutPlacement.Contains(moment) || _lastOfferShowTime is not { } last || clock.SinceStart - last > _data.OfferShowTimeout);

    private (CascadeStrategy, CascadeInterruptionStrategy) StrategiesFor(OfferPlacement moment, ExhaustionGroup exhaustion)
    {
        var special = exhaustion.PlacementOverride?.Find(one => one.OfferPlacement == moment) ?? _data.PlacementOverrides.FirstOrDefault(one => one.OfferPlacement == moment);
        return special is null ? (_data.CascadeStrategy, _data.CascadeInterruptionStrategy) : (special.CascadeStrategy, special.CascadeInterruptionStrategy);
    }

    /// <summary>
    /// Returns the placement's offers in display order. Null if the placement has no offer groups, or if the player didn't ask for the offers and no WeightGroup
    /// covers their Weight.
    /// </summary>
    private IEnumerable<OfferType>? OffersFor(OfferPlacement moment, bool isManual, CascadeStrategy order)
    {
        var player = _data.UserWeight.FirstOrDefault(group => group.MinWeight <= Weight && Weight <= group.MaxWeight);
        if (player is null && !isManual)
            return null;
        if (_data.PlacementGroups.FirstOrDefault(groups => groups.Placement == moment) is not { } named)
        {
            log.Error("Group not found");
            return null;
        }
        var all = _data.OfferGroups.Where(group => named.Groups.Contains(group.Type)).SelectMany(group => group.Offers).ToList();
        var weights = _data.OfferTiers.Where(offer => isManual || player!.TiersToShow.Contains(offer.Tier))
            .ToDictionary(offer => offer.Type, offer => _data.OfferTierWeights.First(one => IsSame(one.Tier, offer.Tier)).Weight);
        return [.. all.Distinct().Where(weights.ContainsKey).OrderBy(offer => SortKey(order, all.IndexOf(offer), all.Count, weights[offer]))];
    }

    private static int SortKey(CascadeStrategy order, int place, int count, int weight) => order switch
    {
        CascadeStrategy.ToSmallestTier => -weight,
        CascadeStrategy.ToHigherTier => weight,
        CascadeStrategy.FirstToEnd => Math.Min(place, count - 1 - place),
        CascadeStrategy.Alternation => place % 2,
        _ => 0,
    };

    private static bool IsSame(string tier, string other) => string.Equals(tier, other, StringComparison.OrdinalIgnoreCase);
}

public static class InAppMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<InAppMonetizationService>();
}
