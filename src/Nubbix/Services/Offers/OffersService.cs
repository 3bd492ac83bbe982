using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Offers;

/// <summary>Knows all offers, and has none to give yet.</summary>
public sealed class OffersService(IRemoteConfigService remoteConfig) : IOffersService
{
    private List<Offer> _offers = [];

    public Task Bootstrap()
    {
        _offers = remoteConfig.GetValue("offers").ParseEach<Offer>();
        return Task.CompletedTask;
    }

    public Offer GetOfferById(string offerId) => _offers.Find(offer => offer.Id == offerId) ?? new Offer();

    public Task<bool> TryReceiveOffer(string offerId, string placement, bool showPresenter = true, params IFeatureArgs[] extraArgs) => Task.FromResult(false);
}

public static class OffersServiceInstaller
{
    public static void Install(Container container) => container.Single<OffersService>();
}
