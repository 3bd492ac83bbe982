namespace Nubbix.Services.Offers;

/// <summary>Lets the player have an offer: takes the payment, and gives what is in it.</summary>
public interface IOffersService
{
    /// <summary>
    /// Ends when the player has the goods, or when he doesn't want them after all. Whoever wants to close his own screen before
    /// they are shown says no to the presenter, and calls <c>gifts.Show()</c> later.
    /// </summary>
    Task<bool> TryReceiveOffer(string offerId, string placement, bool showPresenter = true, params IFeatureArgs[] extraArgs);

    Task Bootstrap();

    /// <summary>An empty offer for an id that nobody knows.</summary>
    Offer GetOfferById(string offerId);
}
