using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Customization;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;

namespace Nubbix.UI.Vivarok;

/// <summary>The pet and nothing else to do than to play with it.</summary>
public sealed class MoodScreen : FadingStackScreen
{
    [Inject] private readonly ITutorialService _tutorialService = null!;

    /// <summary>The ways out of the room.</summary>
    public required RectNode BottomPanel { get; init; }
    public required RectNode SquishingButton { get; init; }

    public static RectNode Template(Container scope)
    {
        var garden = GardenButton.Template();
        // the panel along the lower edge has the wardrobe, too
        RectNode[] wardrobe = scope.Resolve<IRemoteConfigService>().GetValue("useBottomTabbar").BoolValue ? [] : [CustomizationButton.Template()];
        var panel = new RectNode("Games", [new ColumnLayout { Align = Align.Bottom, Spacing = 14 }, .. wardrobe, garden, MiniGamesButton.Template()])
            { Anchor = new Vector2(1, 0), Pivot = new Vector2(1, 0), AnchoredPosition = new Vector2(-20, 56), SizeDelta = new Vector2(104, 400) };
        var squishing = Vivarok.SquishingButton.Template();
        (squishing.Anchor, squishing.Pivot, squishing.AnchoredPosition) = (Vector2.Zero, Vector2.Zero, new Vector2(20, 56));
        var settings = SettingsSideButton.Template();
        (settings.Anchor, settings.AnchoredPosition) = (Vector2.One, new Vector2(-58, -74));
        var node = new RectNode("Mood", new MoodScreen { BottomPanel = panel, SquishingButton = squishing }, new CanvasGroup(), panel, squishing, settings);
        node.Stretch();
        scope.AddLesson<GardenOpenTutorialManager>(TutorialStep.GardenOpening, node, arguments: [garden]);
        return node;
    }

    /// <summary>A newcomer has the pet to himself.</summary>
    protected override void OnStart() => BottomPanel.IsActive = SquishingButton.IsActive = _tutorialService.IsGameFlowTutorialCompleted();
}
