/*
 * Reads the offer settings from remote config once, in property initializers that run while the
 * instance is constructed. The config therefore has to be loaded before this object is created,
 * and an existing instance keeps its values if the config changes later. Three small helpers do
 * the conversions: List parses a key into a typed list, Number narrows a long to an int, and Name
 * turns text into an enum value.
 */
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Monetization;

/// <summary>The offer engine's remote config values: which offers appear at which placements, and how often.</summary>
public sealed class OffersPresentingRCData(IRemoteConfigService remoteConfig)
{
    public IReadOnlyList<OfferTypeTier> OfferTiers { get; } = List<OfferTypeTier>(remoteConfig, "offerTypeTier");
    public IReadOnlyList<WeightGroup> UserWeight { get; } = List<WeightGroup>(remoteConfig, "weightGroups");
    public IReadOnlyList<PlacementGroups> PlacementGroups { get; } = List<PlacementGroups>(remoteConfig, "placementToOfferGroup");
    public IReadOnlyList<OfferGroup> OfferGroups { get; } = List<OfferGroup>(remoteConfig, "offerGroups");
    public IReadOnlyList<ExhaustionGroup> ExhaustionGroups { get; } = List<ExhaustionGroup>(remoteConfig, "exhaustionGroups");
    public IReadOnlyList<TierAddWeight> TierAddWeights { get; } = List<TierAddWeight>(remoteConfig, "tierAddWeights");
    public IReadOnlyList<OfferTierWeight> OfferTierWeights { get; } = List<OfferTierWeight>(remoteConfig, "offerTierWeights");
    public IReadOnlyList<PlacementOverride> PlacementOverrides { get; } = List<PlacementOverride>(remoteConfig, "placementParamsOverrides");
    public IReadOnlyList<OfferPlacement> RestrictPlacements { get; } = List<OfferPlacement>(remoteConfig, "restrictPlacements");
    public IReadOnlyList<OfferPlacement> FirstSessionRestrictedPlacements { get; } = List<OfferPlacement>(remoteConfig, "firstSessionRestrictedPlacements");

    /// <summary>Placements that the player opens with a button. They ignore the cooldown.</summary>
    public IReadOnlyList<OfferPlacement> ManualPlacements { get; } = List<OfferPlacement>(remoteConfig, "manualPlacements");

    /// <summary>
    /// Joins the placements listed under their own key with the manual ones, so code that checks
    /// the cooldown needs only this list. The manual key is parsed a second time because a property
    /// initializer can't read another instance property. A placement listed under both keys appears
    /// twice, so use this for membership tests and not for counting.
    /// </summary>
    public IReadOnlyList<OfferPlacement> IgnoringTimeoutPlacement { get; } =
        [.. List<OfferPlacement>(remoteConfig, "ignoringTimeoutPlacements"), .. List<OfferPlacement>(remoteConfig, "manualPlacements")];

    /// <summary>
    /// The config holds whole seconds: 90 becomes a timeout of one and a half minutes.
    /// </summary>
    public TimeSpan OfferShowTimeout { get; } = TimeSpan.FromSeconds(remoteConfig.GetValue("offerShowTimeout").LongValue);
    public int StartMonetizationWeight { get; } = Number(remoteConfig, "startMonetizationWeight");
    public int MaxMonetizationWeight { get; } = Number(remoteConfig, "maxMonetizationWeight");
    public int MonetizationWeightPerDay { get; } = Number(remoteConfig, "monetizationWeightPerDay");
    public int StartUserExhaustion { get; } = Number(remoteConfig, "startUserExhaustion");
    public int MaxUserExhaustion { get; } = Number(remoteConfig, "maxUserExhaustion");
    public int UserExhaustionPerDay { get; } = Number(remoteConfig, "userExhaustionPerDay");
    public int WeightAddedWhenCancel { get; } = Number(remoteConfig, "weightAddedWhenCancel");

    /// <summary>
    /// The name has to match in case. A number is accepted even if no member has that value, so a
    /// switch over the strategy needs a default branch.
    /// </summary>
    public CascadeStrategy CascadeStrategy { get; } = Name<CascadeStrategy>(remoteConfig, "cascadeStrategy");
    public CascadeInterruptionStrategy CascadeInterruptionStrategy { get; } = Name<CascadeInterruptionStrategy>(remoteConfig, "cascadeInterruptionStrategy");

    /// <summary>
    /// Goes through WithoutDefault before parsing, unlike the numbers and enum names, which use the
    /// value just as GetValue returns it.
    /// </summary>
    private static List<T> List<T>(IRemoteConfigService config, string key) => config.GetValue(key).WithoutDefault.ParseList<T>();
    /// <summary>
    /// The config value is a long, so it has to lie within the int range to keep its meaning here.
    /// </summary>
    private static int Number(IRemoteConfigService config, string key) => (int)config.GetValue(key).LongValue;

    /// <summary>Parses an enum from its name or number; any other text gives the default value.</summary>
    private static T Name<T>(IRemoteConfigService config, string key) where T : struct, Enum => Enum.TryParse<T>(config.GetValue(key).StringValue, out var value) ? value : default;
}
