namespace Nubbix.UI;

/// <summary>The ids under which the navigators are bound.</summary>
public static class NavigatorId
{
    /// <summary>Full screens. The header and the pet's camera follow the top screen of this stack.</summary>
    public const string RootScreens = "RootScreensNavigator";

    /// <summary>Offers and their follow-up screens, above the header. The scene below isn't rendered meanwhile.</summary>
    public const string RootOffers = "RootOffersNavigator";

    /// <summary>The care screens over the pet, bound in the home scene.</summary>
    public const string Vivarok = "VivarokNavigator";

    /// <summary>The screens in the tabs, bound in the screen that holds them.</summary>
    public const string Tabs = "MainScreenTabNavigator";

    public const string RootModals = "RootModalsNavigator";
    public const string RootAlerts = "RootAlertsNavigator";
    public const string RootGameNotifications = "RootGameNotificationsNavigator";

    /// <summary>Adverts. Drawn above the layer that blocks input, so that an advert shown during a scene change can be closed.</summary>
    public const string RootAdverts = "RootAdvertsNavigator";

    /// <summary>The loading spinner's own queue, drawn above all others, so that the spinner never waits for an alert to close.</summary>
    public const string RootLoader = "RootLoaderNavigator";
}
