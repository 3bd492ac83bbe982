using Nubbix.Game.Services.Monetization;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Debug;

namespace Nubbix.UI.Offers;

/// <summary>Installs the offer screens, their presenters and their rows in the settings.</summary>
public static class OffersInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<SetModal>(NavigatorId.RootOffers, SetModal.Template);
        container.AddTexts(
            ("set/food-more", "Still hungry?"), ("set/soap-more", "More soap?"), ("set/tools-more", "More tools?"),
            ("set/food", "All eaten up!"), ("set/food-count", "{count} meals"), ("set/food-else", "Games and the garden give food, too."),
            ("set/soap", "All washed away!"), ("set/soap-count", "{count} soaps"), ("set/soap-else", "New levels and eggs bring soap, too."),
            ("set/tools", "All used up!"), ("set/tools-count", "{count} tools"), ("set/tools-else", "The can fills again by itself."),
            ("set/video", "1 video"), ("set/sale", "-{value} %"),
            ("settings/no-adverts", "No adverts"), ("settings/no-adverts-story", "Videos only if you ask"), ("settings/bought", "Bought before?"), ("settings/bought-story", "Restore"),
            ("settings/restored", "Purchases checked"), ("settings/restored-story", "If you bought the daily parcel or \"No adverts\", you have it now."),
            ("settings/not-restored", "Looks and baskets are saved with your pet. They don't come back when the pet is lost."));
        container.AddScreen<RestoredModal>(NavigatorId.RootModals, RestoredModal.Template);
        container.AddScreen<NoAdsFullscreenModal>(NavigatorId.RootModals, NoAdsFullscreenModal.Template);
        container.AddScreen<ChannelSubscriptionModal>(NavigatorId.RootOffers, ChannelSubscriptionModal.Template);
        container.AddTexts(("channel/title", "Come and watch me!"), ("channel/story", "A gift waits here when you come back."), ("channel/visit", "Visit"));
        container.AddScreen<OfferCardsModal>(NavigatorId.RootModals, OfferCardsModal.Template);
        container.AddTexts(("offer/cards", "Offers"), ("offer/garment", "{name}"), ("offer/accept", "Show me"));
        container.Value(new DebugRow("Offers",
            ("looks", () => container.Resolve<MegaPackOfferPresenter>().Present(new Placement(OfferPlacement.GiftButton))),
            ("cards", () => container.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<OfferCardsModal>()),
            ("no ads", () => SwapSettingsButtons(container.Resolve<Scenes>()))));
        container.Single<ChannelSubscriptionOfferPresenter>();
        LookOffersInstaller.Install(container);
        container.Single<SetModalPresenter>();
        container.Single<OfferPresenterFactory>();
        container.Single<OfferMoments>();
        container.Value(NoAdverts(container));
        container.Value(BoughtBefore(container));
        container.Single<SubOfferPresenter>();
    }

    private static void SwapSettingsButtons(Scenes scenes)
    {
        foreach (var button in scenes.All.SelectMany(scene => scene.Root.GetInChildren<SettingsAdsOfferButton>()).ToArray())
            button.ShowNoAdsButton();
    }

    private static SettingsRow NoAdverts(Container container)
    {
        return new SettingsRow("No adverts", "settings/no-adverts", "settings/no-adverts-story", () => new RectNode("Screen", new Image { Picture = "pictures/offers/screen", KeepsAspect = true }).Sized(84, 84),
            () => container.Resolve<IAdsMonetizationService>().IsAdsEnabled && IsSold(), () =>
            {
                container.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<NoAdsFullscreenModal>(NoAdsFullscreenModal.GetContextDecorator("settings"));
                CloseSettings(container);
                return Task.CompletedTask;
            });

        bool IsSold()
        {
            var offer = container.Resolve<IOffersService>().GetOfferById(container.Resolve<IRemoteConfigService>().GetValue("noAdsOfferId").StringValue);
            return container.Resolve<IInAppService>().GetSafeProductPriceString(offer.ProductId) is not null;
        }
    }

    private static SettingsRow BoughtBefore(Container container) => new("Bought before", "settings/bought", "settings/bought-story", () => Icon.Template("restore", Look.Level, 64),
        () => true, async () =>
        {
            await container.Resolve<IInAppService>().RestorePurchases();
            container.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<RestoredModal>();
            CloseSettings(container);
        });

    private static void CloseSettings(Container container)
    {
        var modals = container.Resolve<QueueNavigator>(NavigatorId.RootModals);
        if (modals.Current is SettingsModal settings)
            modals.CreateCloseRequest(settings);
    }
}
