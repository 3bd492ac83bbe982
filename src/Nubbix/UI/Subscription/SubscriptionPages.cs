using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Subscription;

/// <summary>Knows which face the page about the daily parcel has next. What can't be shown or bought is left out, and a page stands in for it that always works.</summary>
public sealed class SubscriptionPages(IRemoteConfigService remoteConfig, ISavingService saving, IOffersService offers, IInAppService inApp)
{
    /// <summary>By the names that the configuration has for them.</summary>
    private static readonly Dictionary<string, Func<SubPageVariant>> Makers = new()
    {
        ["White"] = () => new SubPageWhiteMultipleProductsVariant(),
        ["WhiteMultipleProducts"] = () => new SubPageWhiteMultipleProductsVariant(),
        ["WhiteMultipleProductsNew"] = () => new SubPageWhiteMultipleProductsVariantNew(),
        ["Chest"] = () => new SubscriptionScreenChest(),
        ["Cards"] = () => new CardsPage(),
        ["Features"] = () => new FeaturesSubscriptionScreen(),
        ["FeaturesRefillEnergy"] = () => new FeaturesRefillEnergySubscriptionScreen(),
        ["Video"] = () => new SubPageVideoVariant(),
    };

    private static readonly SubscriptionScreenSettings Default = new("white_multiple_products", "WhiteMultipleProducts",
    [
        new("SubTrialWeekly", "Week", "{0} a week", "{0}"), new("SubTrialMonthly", "Month", "{0} a month", "{0}"), new("SubTrialYearly", "Year", "{0} a year", "{0}"),
    ]);

    public bool IsThereAny => Default.Products.Any(IsSold) || Variants.Count > 0;

    private List<SubscriptionScreenSettings> Variants => remoteConfig.GetValue("subScreensVariants").ParseEach<SubscriptionScreenSettings>(CanBeShown);

    /// <summary>A wish counts more than the plan. Each page that is made counts as shown.</summary>
    public SubPageVariant Next(string wanted = "")
    {
        var shows = saving.GetPackage("SubscriptionModal/SUBS_SHOWS_COUNT", 0);
        var plan = remoteConfig.GetValue("subScreenVariantsPerShow").ParseList<string>();
        var id = wanted != "" ? wanted : plan.ElementAtOrDefault(shows.Item) ?? remoteConfig.GetValue("subScreenVariantId").StringValue;
        shows.Item++;
        var (variants, usual) = (Variants, Default.Products.FindAll(IsSold));
        var settings = variants.Find(variant => variant.VariantId == id) ?? (usual.Count > 0 ? Default with { Products = usual } : variants[0]);
        var page = Makers[settings.ScreenType]();
        page.Settings = settings;
        return page;
    }

    private bool CanBeShown(SubscriptionScreenSettings settings) =>
        Makers.ContainsKey(settings.ScreenType) && settings.Products is { Count: > 0 } products
        && products.TrueForAll(product => IsSold(product)
            && product.PeriodText != "" && product.ButtonText != "" && IsText(product.PeriodText) && IsText(product.ButtonText) && IsText(product.NearButtonText));

    private bool IsSold(SubscriptionProductSettings product) => inApp.GetSafeProductPriceString(offers.GetOfferById(product.OfferId).ProductId) is not null;

    /// <summary>There is nothing but the price to fill in.</summary>
    public static bool IsText(string text) => !text.Replace("{0}", "", StringComparison.Ordinal).Contains('{', StringComparison.Ordinal);
}
