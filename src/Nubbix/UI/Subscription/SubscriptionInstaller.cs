namespace Nubbix.UI.Subscription;

/// <summary>Installs the pages that sell the daily parcel subscription.</summary>
public static class SubscriptionInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<SubscriptionPages>();
        container.AddScreen<SubscriptionModal>(NavigatorId.RootOffers, SubscriptionModal.Template);
        container.AddTexts(
            ("sub/a-day", "{meals} meals, {soaps} soaps and {eggs} eggs every day"), ("sub/bonus", "{amount} extra eggs every {days} days"), ("sub/practice", "Practice shop: no money moves."),
            ("sub/restore", "Restore"), ("sub/terms", "Terms"), ("sub/privacy", "Privacy"), ("sub/with-look", "{look:choose():Daily parcel|{} and a daily parcel}"),
            ("sub/meals", "{meals} good meals a day"), ("sub/soaps", "{soaps} bars of soap a day"), ("sub/eggs", "{eggs} eggs a day"), ("sub/more-eggs", "{more} more eggs every {days} days"),
            ("sub/tired", "Too tired to play"), ("sub/rested", "Rested after {time} of sleep"), ("sub/watch", "Watch"), ("sub/play-now", "and play now"),
            ("sub/intro-meals", "A parcel full of meals …"), ("sub/intro-soaps", "… and soaps …"), ("sub/intro-eggs", "… and eggs, every day!"), ("sub/next", "Next"));
    }
}
