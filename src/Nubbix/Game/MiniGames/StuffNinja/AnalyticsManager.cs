using Nubbix.Game.MiniGames.StuffNinja.Slicing;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Sends two analytics events for each item that the player's own swipe slices: a general one and one for the item's type.</summary>
public sealed class AnalyticsManager(SignalBus signals, IAnalyticsService analytics) : IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<CommonItemSlicingSignal>(cut => Report(cut, "common_item_slice"));
        signals.Subscribe<DangerItemSlicedSignal>(cut => Report(cut, "danger_item_slice"));
        signals.Subscribe<SpecialItemSlicingSignal>(cut => Report(cut, "special_item_slice"));
    }

    private void Report(BaseItemSlicingSignal cut, string action)
    {
        if (!cut.IsManual)
            return;
        foreach (var name in new[] { "item_slice", action })
            analytics.TrackEvent("stuff_ninja", name, new Dictionary<string, object> { ["item"] = cut.Item.Id });
    }
}
