using Nubbix.Services.Network;

namespace Nubbix.UI.RateUs;

/// <summary>Where the player's opinion can be told to others, or to us. As long as there is no such place, it stays between him and the pet.</summary>
public interface IRateUsService
{
    void RequestReview();
    void WriteToSupport();
}

public sealed class RateUsService(ServiceAddresses addresses, ILinks links) : IRateUsService
{
    public void RequestReview() => Open(addresses.Reviews, links.Open);
    public void WriteToSupport() => Open(addresses.Support, links.OpenMail);

    private static void Open(string address, Func<string, bool> open)
    {
        if (address != "")
            open(address);
    }
}
