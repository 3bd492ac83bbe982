namespace Nubbix.Services.Offers;

public interface IOffersService
{
    Task Bootstrap();
}

/// <summary>There is nothing to offer yet.</summary>
public sealed class OffersService : IOffersService
{
    public Task Bootstrap() => Task.CompletedTask;
}

public static class OffersServiceInstaller
{
    public static void Install(Container container) => container.Single<OffersService>();
}
