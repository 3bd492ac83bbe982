using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Filming;
using Nubbix.UI.Garden;
using Nubbix.UI.Speech;

namespace Nubbix.UI.Vivarok;

/// <summary>The pet and nothing else to do than to play with it. Here is time for a hand to show where else the player can go.</summary>
public sealed class MoodScreen : FadingStackScreen
{
    public static RectNode Template(Container scope)
    {
        var squishing = SquishingButton.Template();
        (squishing.Anchor, squishing.Pivot, squishing.AnchoredPosition) = (Vector2.Zero, Vector2.Zero, new Vector2(20, 56));
        var film = VideoRecordingButton.Template();
        (film.Anchor, film.Pivot, film.AnchoredPosition) = (new Vector2(1, 0), new Vector2(1, 0), new Vector2(-20, 56));
        var node = new RectNode("Mood", new MoodScreen(), new CanvasGroup(), squishing, film).Stretch();
        var panel = scope.Resolve<SideButtonsPanel>();
        if (panel.Entries.Find("Garden") is { } garden)
            scope.AddLesson<GardenOpenTutorialManager>(TutorialStep.GardenOpening, node, voice: Voice.Hint, arguments: [garden]);
        if (scope.Resolve<IRemoteConfigService>().GetValue("showSidePanelTutorial").BoolValue)
            scope.AddLesson<SidePanelTutorialManager>(TutorialStep.SidePanelExpand, node, voice: Voice.Hint, arguments: [panel.ExpandButton]);
        scope.AddLesson<VideoRecordingButtonTutorialManager>(TutorialStep.VideoRecordingScreenOpen, node, voice: Voice.Hint, arguments: [film]);
        RecordAndSpeechTutorialInstaller.Install(scope, node);
        return node;
    }
}
