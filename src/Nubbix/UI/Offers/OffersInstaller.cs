namespace Nubbix.UI.Offers;

/// <summary>The screens that offer something.</summary>
public static class OffersInstaller
{
    public static void Install(Container container)
    {
        container.Single<OfferPresenterFactory>();
        container.Single<SubOfferPresenter>();
    }
}
