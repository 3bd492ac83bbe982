using System.Numerics;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>Builds the banner above the list of mini games. It shows the pet's urgent need, or else the promoted mini game and the progress towards earning an egg.</summary>
public static class MiniGamesBanner
{
    private const float Border = 6;

    private static readonly Vector2 ButtonPlace = new(136, 70);

    /// <summary>For each need, the level (0 to 1) at or below which the banner shows that need instead of a game.</summary>
    private static readonly (PropertyType Property, float Level)[] Requirements = [(PropertyType.Satiety, 0.3f), (PropertyType.Hygiene, 0.3f), (PropertyType.Energy, 0.1f)];

    /// <summary>Whether there is a banner. There is none before the player's first game.</summary>
    public static bool IsWanted(ITutorialService tutorial, IRemoteConfigService remoteConfig) =>
        tutorial.IsStepCompleted(TutorialStep.MiniGameOpening) && remoteConfig.GetValue("miniGamesBannerStrategy").StringValue switch
        {
            "none" => false,
            "tutorial" => !tutorial.IsStepCompleted(TutorialStep.EnergyContext),
            _ => true,
        };

    /// <summary>Builds the banner for a need or, without one, for the promoted game. Returns null if no game can be played.</summary>
    public static RectNode? Template(Container scope, Need? need, BaseCustomizationItemConfig? item)
    {
        var banner = need is null ? GameView(scope) : MiniGamesBannerPropertiesView.Template(need);
        return banner is null || item is null ? banner : MiniGamesBannerCustomizationView.Beside(banner, item);
    }

    private static RectNode? GameView(Container scope)
    {
        var games = scope.Resolve<IMiniGamesService>();
        return games.GetPriorGameConfig() is { } game ? MiniGamesBannerGameView.Template(game, games.Multiplier) : null;
    }

    /// <summary>Builds the layout of all banners: a picture with a title on its left. A click on the picture clicks the banner's button.</summary>
    internal static RectNode Frame(string picture, string titleKey, params ReadOnlySpan<IPart> parts)
    {
        var art = new RectNode("Art", new Image { Picture = picture, Radius = 30 }).Stretch(Border, Border, Border, Border);
        var title = Caption.Template(titleKey, new Label { Size = 58, Color = Color.White, Outline = Look.Level.Shade(2.6f), Fits = true });
        (title.Anchor, title.AnchoredPosition, title.SizeDelta) = (new Vector2(0, 1), new Vector2(146, -58), new Vector2(240, 87));
        var touch = new Button();
        foreach (var part in parts)
            touch.Clicked += () => (part as Node)?.Get<Button>()?.Click();
        return new RectNode("Banner", [touch, Look.Sheet(36), art, title, .. parts]) { SizeDelta = new Vector2(686, 294) };
    }

    internal static RectNode Button(string name, string key, Color color)
    {
        var button = TextButton.Template(name, key, color);
        (button.Anchor, button.AnchoredPosition, button.SizeDelta) = (Vector2.Zero, ButtonPlace, new Vector2(216, 92));
        return button;
    }

    public static Need? UrgentNeed(IPropertiesService properties)
    {
        var low = Requirements.Where(required => properties.PropertiesSet.Get(required.Property)!.Progress <= required.Level).Select(required => required.Property);
        return low.Select(property => Need.All.FirstOrDefault(need => need.Property == property)).FirstOrDefault(need => need is not null);
    }
}
