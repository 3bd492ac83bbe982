namespace Nubbix.Game.Services.CrossPromo;

public interface ICrossPromoService
{
    void Bootstrap();
}

/// <summary>There is nothing to promote.</summary>
public sealed class CrossPromoService : ICrossPromoService
{
    public void Bootstrap() { }
}

public static class CrossPromoServiceInstaller
{
    public static void Install(Container container) => container.Single<CrossPromoService>();
}
