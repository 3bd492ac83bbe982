using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Washing;

namespace Nubbix.UI.Offers;

/// <summary>The three offers for one kind of consumable: one for watching a video advert, and a small and a large paid one.</summary>
public sealed record ProductSetSetups(OfferType Type, string Name, string EventName, string Dish, string ForVideo, string Small, string Large)
{
    private static readonly ProductSetSetups[] All =
    [
        new(OfferType.Food, "food", "food_set_modal", "offers/empty-plate", "FoodSetVideo", "FoodSetSmall", "FoodSetLarge"),
        new(OfferType.Soap, "soap", "soap_set_modal", "offers/empty-dish", "SoapSetVideo", "SoapSetSmall", "SoapSetLarge"),
        new(OfferType.GardenTools, "tools", "garden_tools_set_modal", "offers/empty-can", "GardenSetVideo", "GardenSetSmall", "GardenSetLarge"),
    ];

    /// <summary>Name of the analytics event sent when the player takes an offer: EventName without "_tools".</summary>
    public string TakenEventName => EventName.Replace("_tools", "", StringComparison.Ordinal);

    /// <summary>Returns the set of an offer type. Types without one get the food set, whose analytics events then have no category.</summary>
    public static ProductSetSetups Of(OfferType type) => All.FirstOrDefault(set => set.Type == type) ?? All[0] with { EventName = "" };

    /// <summary>Whether the player has run out of this consumable. Always true for garden tools.</summary>
    public bool IsOver(Container container) => Type switch
    {
        OfferType.Food => container.Resolve<IFoodService>().GetFoodRecordsCount() == 0,
        OfferType.Soap => container.Resolve<IWashingService>().GetSoapRecordsCount() == 0,
        _ => true,
    };

    public string Picture(string size) => $"offers/{(Name == "food" ? "meals" : Name == "soap" ? "soaps" : "tools")}-{size}";
}
