using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

/// <summary>Knows who shows which kind of offer.</summary>
public sealed class OfferPresenterFactory(SetModalPresenter sets) : IOfferPresenterFactory
{
    public IAwaitableScreen? GetScreenFor(OfferType type, Placement placement) => type switch
    {
        OfferType.Food or OfferType.Soap or OfferType.GardenTools => sets.Present(type),
        _ => null,
    };
}
