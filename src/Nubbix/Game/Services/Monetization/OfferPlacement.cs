namespace Nubbix.Game.Services.Monetization;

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
    SoapManual = 13,
    SoapIsOver = 14,
    PlayWall = 15,
    GiftButton = 16,
    CustomizationChestManual = 17,

    /// <summary>An older name for the same moment.</summary>
    GardenEnergyOver = GardenToolOver,
}

/// <summary>The kinds of screens that offer something.</summary>
public enum OfferType { Subscription, MegaPack, Limited, Chest, Soap, Food, GardenTools }
