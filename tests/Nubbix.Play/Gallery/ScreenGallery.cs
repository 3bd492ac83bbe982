/*
 * Puts the root canvas over the room that EffectGallery builds into the same scene, then registers
 * texts and two screens under the ids of the root navigators. Nothing is opened here: a caller
 * pushes ShelfScreen or enqueues QuestionModal on the matching navigator. The templates refer to
 * the texts by key, so the keys in both places must agree.
 */
using System.Numerics;
using Nubbix.UI;
using Nubbix.Utils;

namespace Nubbix.Play.Gallery;

/// <summary>The root UI over the empty room, with a sample screen and modal.</summary>
public sealed class ScreenGallery : SceneTemplate
{
    public override void Build(Scene scene)
    {
        new EffectGallery().Build(scene);
        RootCanvas.Build(scene.Container, scene.Root);
        scene.Container.AddTexts(("shelf/play", "Play"), ("shelf/sleep", "Sleep"),
            ("question/title", "Time for bed?"), ("question/story", "Your friend yawns. A little sleep would do it good."), ("question/yes", "Good night"));
        scene.Container.AddScreen<ShelfScreen>(NavigatorId.RootScreens, ShelfScreen.Template);
        scene.Container.AddScreen<QuestionModal>(NavigatorId.RootModals, QuestionModal.Template);
    }
}

public sealed class ShelfScreen : FadingStackScreen, IHeaderSetupProvider
{
    public HeaderSetup HeaderSetup { get; } = new(true, true, false, true, true, LootBoxPanelPosition.Center);

    /// <summary>
    /// Handed over as a method, so each call makes a new screen component with its own nodes. The
    /// bar is anchored to the middle of the bottom edge and raised by 100.
    /// </summary>
    public static RectNode Template() =>
        new RectNode("Shelf", new ShelfScreen(), new CanvasGroup(),
            new RectNode("Bar", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 52 }, new RowLayout { Spacing = 24 },
                TextButton.Template("Play", "shelf/play", Look.Mood), TextButton.Template("Sleep", "shelf/sleep", Look.Energy))
            { Anchor = new(0.5f, 0), AnchoredPosition = new(0, 100), SizeDelta = new(680, 140) }).Stretch();
}

public sealed class QuestionModal : DefaultModal
{
    public static RectNode Template() => new QuestionModal().Build("question/title", new Vector2(560, 420), hasCross: true,
        BodyText("question/story", new Vector2(440, 120), 30),
        Answer());

    private static RectNode Answer()
    {
        var answer = TextButton.Template("Yes", "question/yes", Look.Energy);
        answer.AnchoredPosition = new Vector2(0, -110);
        return answer;
    }
}
