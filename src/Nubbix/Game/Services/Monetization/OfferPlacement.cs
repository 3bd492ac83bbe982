namespace Nubbix.Game.Services.Monetization;

/// <summary>A point in the game at which offers may be shown, with arguments for their presenters.</summary>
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

    /// <summary>An older name for GardenToolOver.</summary>
    GardenEnergyOver = GardenToolOver,
}

/// <summary>The types of offer screens.</summary>
public enum OfferType { Subscription, MegaPack, Limited, Chest, Soap, Food, GardenTools }
