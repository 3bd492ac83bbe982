using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Services.Analytics;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>The banner for an urgent need of the pet. Its button opens the matching care screen.</summary>
public sealed class MiniGamesBannerPropertiesView(Need need) : Component
{
    [Inject] private readonly IAnalyticsService _analytics = null!;

    public static RectNode Template(Need need)
    {
        var name = need.Property.ToString().ToLowerInvariant();
        return MiniGamesBanner.Frame($"pictures/games/{name}-wide", $"games/{name}", new MiniGamesBannerPropertiesView(need), MiniGamesBanner.Button("Care", need.ActionKey, need.Color));
    }

    protected override void OnWake() => Node.Find("Care")!.Get<Button>()!.Clicked += () =>
    {
        _analytics.TrackEvent("games_screen", "property_pressed", new Dictionary<string, object> { ["property"] = $"{need.Property}Property" });
        Command.Launch<GoToCare>(Container, need.Context, true);
    };
}
