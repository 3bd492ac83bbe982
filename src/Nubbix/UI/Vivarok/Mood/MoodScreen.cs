using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.Customization;
using Nubbix.UI.Filming;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Speech;

namespace Nubbix.UI.Vivarok;

/// <summary>The home's default screen, for playing with the pet. It also shows the hints that point at other places.</summary>
public sealed class MoodScreen : FadingStackScreen
{
    /// <summary>Positions of the four buttons in UI units: two pairs at the bottom, leaving the centre to the pet.</summary>
    private const float Outer = 296, Inner = 184, Line = 88;

    public static RectNode Template(Container scope)
    {
        var film = Place(VideoRecordingButton.Template(), Outer);
        var ways = new RectNode("Ways", Place(MiniGamesButton.Template(), -Inner), Place(CustomizationButton.Template(), Inner)).Stretch();
        ways.IsActive = scope.Resolve<ITutorialService>().IsGameFlowTutorialCompleted();
        var node = new RectNode("Mood", new MoodScreen(), new CanvasGroup(), Place(SquishingButton.Template(), -Outer), ways, film).Stretch();
        if (scope.Resolve<SideButtonsPanel>().Entries.Find("Garden") is { } garden)
            scope.AddLesson<GardenOpenTutorialManager>(TutorialStep.GardenOpening, node, priority: PromptPriority.Hint, arguments: [garden]);
        scope.AddLesson<VideoRecordingButtonTutorialManager>(TutorialStep.VideoRecordingScreenOpen, node, priority: PromptPriority.Hint, arguments: [film]);
        RecordAndSpeechTutorialInstaller.Install(scope, node);
        return node;
    }

    private static RectNode Place(RectNode tile, float x)
    {
        (tile.Anchor, tile.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(x, Line));
        return tile;
    }
}
