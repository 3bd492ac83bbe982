using Nubbix.Services.Offers;

namespace Nubbix.UI.Subscription;

/// <summary>One way to present the daily parcel: its page, and what can be bought there. The first product is the chosen one.</summary>
public sealed record SubscriptionScreenSettings(
    string VariantId, string ScreenType, List<SubscriptionProductSettings> Products, string PolicyText = "", int CloseButtonDelay = 0);

/// <summary>A product on such a page. In its texts, {0} is the price.</summary>
public sealed record SubscriptionProductSettings(string OfferId, string PeriodText = "", string ButtonText = "", string NearButtonText = "");

/// <summary>The sentences on a page that also has a way out by video. In its texts, {0} is the first product's price.</summary>
public sealed record FeaturesSubScreenContentData(string Title = "", string AdsButtonText = "", bool ShowTwoButtons = false)
{
    public List<string> FeaturesDesc { get; init; } = [];
}

/// <summary>What an offer's card says in detail. In its texts, {0} is the price.</summary>
public sealed record FeaturesDescriptionsPerOffer(string OfferId, string ShortDescription = "")
{
    public List<FeatureDescriptions> Descriptions { get; init; } = [];
}

public sealed record FeatureDescriptions(FeatureType Type, string Text);
