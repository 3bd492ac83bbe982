namespace Nubbix.Services.Offers;

/// <summary>Sells offers: takes the payment and grants the contents.</summary>
public interface IOffersService
{
    /// <summary>
    /// Completes with true once the goods are granted and shown, or false if the player cancels or the purchase fails. To close a screen
    /// before the goods are shown, pass showPresenter: false and call <c>gifts.Show()</c> later.
    /// </summary>
    Task<bool> TryReceiveOffer(string offerId, string placement, bool showPresenter = true, params IFeatureArgs[] extraArgs);

    Task Bootstrap();

    /// <summary>Returns an empty offer for an unknown id.</summary>
    Offer GetOfferById(string offerId);
}
