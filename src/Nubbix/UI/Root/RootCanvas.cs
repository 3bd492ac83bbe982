using Nubbix.UI.Adverts;

namespace Nubbix.UI;

/// <summary>Builds the UI that persists across scenes: one layer for each root navigator, from lowest to highest.</summary>
public static class RootCanvas
{
    public static RectNode Build(Container container, Node parent)
    {
        var screens = Layer("Screens");
        var offers = Layer("Offers");
        var notifications = Layer("Notifications");
        var modals = Layer("Modals");
        var alerts = Layer("Alerts");
        var adverts = Layer("Adverts");
        var loader = Layer("Loader");

        StackNavigatorInstaller.Install(container, NavigatorId.RootScreens, screens);
        StackNavigatorInstaller.Install(container, NavigatorId.RootOffers, offers);
        QueueNavigatorInstaller.Install(container, NavigatorId.RootGameNotifications, notifications);
        QueueNavigatorInstaller.Install(container, NavigatorId.RootModals, modals);
        QueueNavigatorInstaller.Install(container, NavigatorId.RootAlerts, alerts);
        QueueNavigatorInstaller.Install(container, NavigatorId.RootAdverts, adverts);
        QueueNavigatorInstaller.Install(container, NavigatorId.RootLoader, loader);
        container.AddScreen<LoaderAlert>(NavigatorId.RootLoader, LoaderAlert.Template);
        UICameraInstaller.Install(container, parent);
        container.Single<Places>();
        container.Single<BackKey>();
        container.Single<Attention>();
        container.Single<QuietMoment>();

        var header = HeaderInstaller.Install(container);
        foreach (var belowBanner in new[] { screens, header })
            belowBanner.Add(new BannerOffsetProvider());
        var canvas = new RectNode("Interface", new Canvas { Order = CanvasOrder.Interface },
            screens, header, offers, notifications, modals, alerts, UILockerInstaller.Install(container), adverts, loader);
        parent.Add(canvas);
        return canvas;
    }

    private static RectNode Layer(string name) => new RectNode(name).Stretch();
}
