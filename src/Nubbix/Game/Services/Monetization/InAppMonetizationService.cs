using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.AppSession;
using Nubbix.Services.InApp;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Monetization;

public interface IInAppMonetizationService
{
    void Bootstrap();

    /// <summary>Ends with the player's answer: true if he took the last offer that he saw. It never fails.</summary>
    Task<bool> ShowOfferAt(Placement placement);
}

/// <summary>
/// Decides whether a moment is one for offers, for which, and for how many in a row. Whoever refuses them is asked less and for less, and
/// every day makes up for some of that. Whoever has bought something is left alone for a while. What the player himself has asked for always comes.
/// </summary>
public sealed class InAppMonetizationService(
    IOfferPresenterFactory factory, IReadOnlyList<IOfferPresenter> presenters, IRemoteConfigService remoteConfig, IAppSessionService session, ISavingService saving,
    SignalBus signals, Clock clock, Log log) : IInAppMonetizationService
{
    private OffersPresentingRCData _data = null!;
    private ISaveContainer<int> _weight = null!, _exhaustion = null!;
    private TimeSpan? _lastOfferShowTime;
    private bool _isPresenting;

    /// <summary>How dear the offers may be that the player is shown.</summary>
    private int Weight
    {
        get => _weight.Item;
        set => _weight.Item = Math.Max(0, Math.Min(value, _data.MaxMonetizationWeight));
    }

    /// <summary>How tired of offers he is.</summary>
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
        Weight += (int)(days * _data.MonetizationWeightPerDay);
        Exhaustion += (int)(days * _data.UserExhaustionPerDay);
        lastTimeOpen.Item = clock.UtcNow;
        signals.Subscribe<PurchaseReceiveSignal>(purchase =>
        {
            if (purchase.PurchaseData.IsOpen)
                _lastOfferShowTime = clock.SinceStart;
        });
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
            var patience = _data.ExhaustionGroups.First(group => group.MinExhaustion <= Exhaustion && Exhaustion <= group.MaxExhaustion);
            var (order, interruption) = StrategiesFor(moment, patience);
            if (OffersFor(moment, isManual, order) is not { } offers)
                return false;
            _isPresenting = true;
            return await Present(offers, placement, patience, interruption, isManual);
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

    /// <summary>An offer with nothing to show leaves its turn to the next.</summary>
    private async Task<bool> Present(IEnumerable<OfferType> offers, Placement placement, ExhaustionGroup patience, CascadeInterruptionStrategy interruption, bool isManual)
    {
        var (isTaken, left) = (false, patience.CascadeNumber);
        foreach (var offer in offers)
        {
            if (left <= 0)
                break;
            if (factory.GetScreenFor(offer, placement) is not { } screen)
                continue;
            left--;
            isTaken = await screen;
            if (isTaken)
                Accept(offer, patience);
            else if (!isManual)
                Decline(patience);
            if (interruption == (isTaken ? CascadeInterruptionStrategy.OnPurchase : CascadeInterruptionStrategy.OnReject))
                break;
        }
        return isTaken;
    }

    private void Accept(OfferType offer, ExhaustionGroup patience)
    {
        var tier = _data.OfferTiers.First(one => one.Type == offer).Tier;
        Exhaustion += patience.ExhaustionDecrease;
        Weight += _data.TierAddWeights.First(one => IsSame(one.Tier, tier)).AddedWeight;
    }

    private void Decline(ExhaustionGroup patience)
    {
        Exhaustion += patience.ExhaustionAddedOnCanceled;
        Weight += _data.WeightAddedWhenCancel;
    }

    private bool IsTimeFor(OfferPlacement moment) =>
        !_data.RestrictPlacements.Contains(moment)
        && (session.GetSessionNumber() != 1 || !_data.FirstSessionRestrictedPlacements.Contains(moment))
        && (_data.IgnoringTimeoutPlacement.Contains(moment) || _lastOfferShowTime is not { } last || clock.SinceStart - last > _data.OfferShowTimeout);

    private (CascadeStrategy, CascadeInterruptionStrategy) StrategiesFor(OfferPlacement moment, ExhaustionGroup patience)
    {
        var special = patience.PlacementOverride?.Find(one => one.OfferPlacement == moment) ?? _data.PlacementOverrides.FirstOrDefault(one => one.OfferPlacement == moment);
        return special is null ? (_data.CascadeStrategy, _data.CascadeInterruptionStrategy) : (special.CascadeStrategy, special.CascadeInterruptionStrategy);
    }

    /// <summary>Null where nothing may come at all.</summary>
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
        return [.. all.Distinct().Where(weights.ContainsKey).OrderBy(offer => Turn(order, all.IndexOf(offer), all.Count, weights[offer]))];
    }

    private static int Turn(CascadeStrategy order, int place, int count, int weight) => order switch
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
