namespace Nubbix.Game.Services.Monetization;

public interface IInAppMonetizationService
{
    void Bootstrap();

    /// Ends with the player's answer: true if an offer was accepted.
    Task<bool> ShowOfferAt(Placement placement);
}

/// A moment at which something could be offered, with what belongs to it.
public sealed record Placement(OfferPlacement OfferPlacement, params IReadOnlyList<object> Args);

public enum OfferPlacement
{
    StartSession = 0,
    EndTutorial = 1,
    ChangeContext = 7,
    Sleeping = 8,
    FoodManual = 11,
    FoodIsOver = 12,
    PlayWall = 15,
}

/// No placement has an offer.
public sealed class InAppMonetizationService : IInAppMonetizationService
{
    public void Bootstrap() { }
    public Task<bool> ShowOfferAt(Placement placement) => Task.FromResult(false);
}

public static class InAppMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<InAppMonetizationService>();
}
