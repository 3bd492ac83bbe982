using Nubbix.Services.Network;

namespace Nubbix.UI.RateUs;

/// <summary>Opens the review page or a mail to support. Does nothing if the address isn't configured.</summary>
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
