using Nubbix.Game.Services.LootBoxes;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Sends an analytics event for each step of opening an egg.</summary>
public sealed class EggRoomFSMAnalyticsManager(IAnalyticsService analytics)
{
    public void TrackEvent(string action, LootBoxType lootBoxType, Dictionary<string, object>? parameters = null) =>
        analytics.TrackEvent("lootboxes_room", action, new(parameters ?? []) { ["lootbox_type"] = $"{lootBoxType}" });
}
