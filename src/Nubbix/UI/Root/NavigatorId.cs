namespace Nubbix.UI;

/// The ids under which the navigators are bound.
public static class NavigatorId
{
    /// Full screens. The header and the pet's camera follow its top.
    public const string RootScreens = "RootScreensNavigator";
    public const string RootOffers = "RootOffersNavigator";

    /// The tabs inside the main screen, bound in that screen's scope.
    public const string MainScreenTab = "MainScreenTabNavigator";

    /// The care screens over the pet, bound in the home scene.
    public const string Vivarok = "VivarokNavigator";
    public const string RootModals = "RootModalsNavigator";
    public const string RootAlerts = "RootAlertsNavigator";
    public const string RootGameNotifications = "RootGameNotificationsNavigator";

    /// The loader waits for no alert, so it has a queue of its own above all others.
    public const string RootLoader = "RootLoaderNavigator";
}
