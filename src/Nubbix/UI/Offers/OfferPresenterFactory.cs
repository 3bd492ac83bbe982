using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

/// <summary>No kind of offer has a screen yet.</summary>
public sealed class OfferPresenterFactory : IOfferPresenterFactory
{
    public IAwaitableScreen? GetScreenFor(OfferType type, Placement placement) => null;
}
