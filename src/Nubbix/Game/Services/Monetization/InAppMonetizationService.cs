namespace Nubbix.Game.Services.Monetization;

public interface IInAppMonetizationService
{
    void Bootstrap();

    /// <summary>Ends with the player's answer: true if an offer was accepted.</summary>
    Task<bool> ShowOfferAt(Placement placement);
}

/// <summary>Answers whoever asks for more food, soap or tools, and offers nothing by itself.</summary>
public sealed class InAppMonetizationService(IOfferPresenterFactory presenters) : IInAppMonetizationService
{
    public void Bootstrap() { }

    public async Task<bool> ShowOfferAt(Placement placement)
    {
        OfferType? asked = placement.OfferPlacement switch
        {
            OfferPlacement.FoodManual => OfferType.Food,
            OfferPlacement.SoapManual => OfferType.Soap,
            OfferPlacement.GardenToolOver => OfferType.GardenTools,
            _ => null,
        };
        return asked is { } type && presenters.GetScreenFor(type, placement) is { } screen && await screen;
    }
}

public static class InAppMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<InAppMonetizationService>();
}
