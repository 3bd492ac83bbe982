using Nubbix.Services.Offers;

namespace Nubbix.UI.Subscription;

/// <summary>Config of one subscription page variant: its layout and its products. The first product is preselected.</summary>
public sealed record SubscriptionScreenSettings(
    string VariantId, string ScreenType, List<SubscriptionProductSettings> Products, string? PolicyText = "", int CloseButtonDelay = 0);

/// <summary>A product on a subscription page. In its texts, {0} is the price.</summary>
public sealed record SubscriptionProductSettings(string OfferId, string? PeriodText = "", string? ButtonText = "", string? NearButtonText = "")
{
    public string PeriodText { get; } = PeriodText ?? "";
    public string ButtonText { get; } = ButtonText ?? "";
    public string NearButtonText { get; } = NearButtonText ?? "";
}

/// <summary>Texts of a subscription page with an advert button. In them, {0} is the first product's price.</summary>
public sealed record FeaturesSubScreenContentData(string? Title = "", string? AdsButtonText = "", bool ShowTwoButtons = false)
{
    public List<string?>? FeaturesDesc { get; init; } = [];
}

/// <summary>Detailed descriptions for an offer's card. In its texts, {0} is the price.</summary>
public sealed record FeaturesDescriptionsPerOffer(string OfferId, string? ShortDescription = "")
{
    public List<FeatureDescriptions>? Descriptions { get; init; } = [];
}

public sealed record FeatureDescriptions(FeatureType Type, string Text);
