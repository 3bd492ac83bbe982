/*
 * Registers the offers service with the container, along with the age check and the applier
 * factory that its constructor takes, and the age alert's screen and texts.
 */
using Nubbix.Services.Offers.Appliers;
using Nubbix.UI.Store;

namespace Nubbix.Services.Offers;

public static class OffersServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<AgeAlert>(NavigatorId.RootAlerts, AgeAlert.Template);
        container.AddTexts(
            ("age/title", "Your year of birth?"), ("age/story", "Please ask a grown-up before you buy."), ("age/no-year", "Only the year, with four digits."));
        container.Lazy<AgeQuestion>();
        container.Lazy<FeaturesAppliersFactory>();
        container.Single<OffersService>();
    }
}
