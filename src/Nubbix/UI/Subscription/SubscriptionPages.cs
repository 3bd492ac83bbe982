using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Subscription;

/// <summary>Chooses the next subscription page variant. A default replaces a variant that is invalid or has a product that the store doesn't sell.</summary>
public sealed class SubscriptionPages(IRemoteConfigService remoteConfig, ISavingService saving, IOffersService offers, IInAppService inApp)
{
    /// <summary>Page factories by their ScreenType name in the config.</summary>
    private static readonly Dictionary<string, Func<SubPageVariant>> Factories = new()
    {
        ["White"] = () => new DefaultSubscriptionScreen(),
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
        new("SubTrialWeekly", "Per Week", "{0} a week", "{0}"), new("SubTrialMonthly", "Per Month", "{0} a month", "{0}"), new("SubTrialYearly", "Per Year", "{0} a year", "{0}"),
    ]);

    public bool IsThereAny => Default.Products.Any(IsSold) || Variants.Count > 0;

    private List<SubscriptionScreenSettings> Variants => remoteConfig.GetValue("subScreensVariants").WithoutDefault.ParseEach<SubscriptionScreenSettings>(CanBeShown);

    /// <summary>Creates the next page and counts it as shown. A variant id in <paramref name="wanted"/> overrides the configured order of variants.</summary>
    public SubPageVariant Next(string wanted = "")
    {
        var shows = saving.GetPackage("SubscriptionModal/SUBS_SHOWS_COUNT", 0);
        var plan = (remoteConfig.GetValue("subScreenVariantsPerShow").WithoutDefault with { Failed = null }).ParseList<string>();
        var id = wanted != "" ? wanted : plan.ElementAtOrDefault(shows.Item) ?? remoteConfig.GetValue("subScreenVariantId").StringValue;
        shows.Item++;
        var (variants, usual) = (Variants, Default.Products.FindAll(IsSold));
        var settings = variants.Find(variant => variant.VariantId == id) ?? (usual.Count > 0 ? Default with { Products = usual } : variants[0]);
        var page = Factories[settings.ScreenType]();
        page.Settings = settings;
        return page;
    }

    private bool CanBeShown(SubscriptionScreenSettings settings) =>
        Factories.ContainsKey(settings.ScreenType) && settings.Products is { Count: > 0 } products
        && products.TrueForAll(product => IsSold(product)
            && product.ButtonText != "" && IsText(product.PeriodText) && IsText(product.ButtonText) && IsText(product.NearButtonText));

    private bool IsSold(SubscriptionProductSettings product) => inApp.GetSafeProductPriceString(offers.GetOfferById(product.OfferId).ProductId) is not null;

    /// <summary>Whether the text has no placeholder other than {0}, the price.</summary>
    public static bool IsText(string text) => !text.Replace("{0}", "", StringComparison.Ordinal).Contains('{', StringComparison.Ordinal);
}
