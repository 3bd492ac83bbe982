using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Shops;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>One more substance of a kind that has run out, for a video.</summary>
public sealed class ReceiveSubstance(FoodType type, IFoodService foods, IShopsService shops, IAnalyticsService analytics) : Command
{
    public override async Task Execute()
    {
        analytics.TrackEvent("satiety", "substance_reward_started", new() { ["substance_type"] = $"{type}" });
        if (!await shops.TryPayThePrice(ShopPrice.OneVideo, "substance"))
            return;
        foods.AddSubstance(type, 1);
        analytics.TrackEvent("satiety", "substance_reward_completed", new() { ["substance_type"] = $"{type}" });
    }
}
