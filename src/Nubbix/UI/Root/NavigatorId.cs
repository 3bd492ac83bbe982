namespace Nubbix.UI;

/// <summary>The ids under which the navigators are bound.</summary>
public static class NavigatorId
{
    /// <summary>Full screens. The header and the pet's camera follow its top.</summary>
    public const string RootScreens = "RootScreensNavigator";

    /// <summary>Offers, and what follows from them, lie above the header. The scene below rests.</summary>
    public const string RootOffers = "RootOffersNavigator";

    /// <summary>The care screens over the pet, bound in the home scene.</summary>
    public const string Vivarok = "VivarokNavigator";

    /// <summary>The screens in the tabs, bound in the screen that holds them.</summary>
    public const string Tabs = "MainScreenTabNavigator";

    public const string RootModals = "RootModalsNavigator";
    public const string RootAlerts = "RootAlertsNavigator";
    public const string RootGameNotifications = "RootGameNotificationsNavigator";

    /// <summary>Above the input lock, or nobody could close an advertisement that comes between two rooms.</summary>
    public const string RootAdverts = "RootAdvertsNavigator";

    /// <summary>The loader waits for no alert, so it has a queue of its own above all others.</summary>
    public const string RootLoader = "RootLoaderNavigator";
}
