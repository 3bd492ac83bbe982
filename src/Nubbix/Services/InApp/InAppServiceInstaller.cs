/*
 * Registers the purchase dialogs, their texts, the practice store, the purchase reporter and
 * InAppService, which ties them together.
 */
using Nubbix.Services.Network;
using Nubbix.UI.Store;

namespace Nubbix.Services.InApp;

public static class InAppServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<IapProcessing>(NavigatorId.RootModals, IapProcessing.Template);
        container.AddScreen<StoreSheet>(NavigatorId.RootAlerts, StoreSheet.Template);
        // ServiceAddresses is resolved while installing, so it must be registered before this
        // runs. The shop's story depends on the address that Renuvo posts its reports to: with
        // none set, it says that nothing leaves the computer.
        var story = container.Resolve<ServiceAddresses>().Subscriptions == "" ? "No money moves,\nnothing leaves your computer." : "No money moves.\nYour server gets a report.";
        // Keys must change together with the code that names them: IapProcessing and PracticeStore
        // both use store/pending, and goods/look is the default Name of ProductData. The price
        // endings week, month and year match the values of ProductData.Term.
        container.AddTexts(
            ("store/later", "On its way"), ("store/pending", "This one is paid later. It comes as soon as it is paid."), ("store/play", "Play on"), ("store/fine", "Fine"),
            ("store/refused", "The payment didn't go through. You have paid nothing."),
            ("store/title", "Practice shop"), ("store/story", story), ("store/buy", "Buy"), ("store/not-now", "Not now"),
            ("store/price", "{price}"), ("store/price-week", "{price} a week"), ("store/price-month", "{price} a month"), ("store/price-year", "{price} a year"),
            ("store/PayLater", "Pay later"), ("store/Decline", "Declined"), ("store/OwnAlready", "Owned already"),
            ("goods/no-adverts", "No adverts"), ("goods/parcel", "Daily parcel"), ("goods/food-small", "A basket of food"), ("goods/food-large", "A hamper of food"),
            ("goods/soap-small", "A basket of soap"), ("goods/soap-large", "A hamper of soap"), ("goods/tools-small", "A basket for the garden"), ("goods/tools-large", "A hamper for the garden"),
            ("goods/look", "A whole look"), ("goods/looks", "Several whole looks"));
        container.Lazy<PracticeStore>();
        container.Lazy<Renuvo>();
        container.Single<InAppService>();
    }
}
