namespace Nubbix.Game.Services.Monetization;

public interface IInAppMonetizationService
{
    void Bootstrap();

    /// <summary>Ends with the player's answer: true if an offer was accepted.</summary>
    Task<bool> ShowOfferAt(Placement placement);
}

/// <summary>A moment at which something could be offered, with what belongs to it.</summary>
public sealed record Placement(OfferPlacement OfferPlacement, params IReadOnlyList<object> Args);

public enum OfferPlacement
{
    StartSession = 0,
    EndTutorial = 1,
    OpenEgg = 2,
    OpenAllEggs = 3,
    OpenEggScreen = 4,
    CloseEggScreen = 5,
    CustomizationPreview = 6,
    ChangeContext = 7,
    Sleeping = 8,
    OpenGarden = 9,
    GardenToolOver = 10,
    FoodManual = 11,
    FoodIsOver = 12,
    PlayWall = 15,
}

/// <summary>No placement has an offer.</summary>
public sealed class InAppMonetizationService : IInAppMonetizationService
{
    public void Bootstrap() { }
    public Task<bool> ShowOfferAt(Placement placement) => Task.FromResult(false);
}

public static class InAppMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<InAppMonetizationService>();
}
