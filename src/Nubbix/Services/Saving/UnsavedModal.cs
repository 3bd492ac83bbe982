using System.Numerics;

namespace Nubbix.Services.Saving;

/// <summary>Tells the player that nothing can be written, before anything is missed.</summary>
public sealed class UnsavedModal : DefaultModal
{
    public static RectNode Template()
    {
        var story = new Label { Text = "Nubbix can't write to its folder. You can play, but this visit won't be remembered.", Size = 32, Font = Font.Body, Color = Look.Ink, Wraps = true };
        var playOn = TextButton.Template("Play on", "Play on", Look.Energy);
        playOn.AnchoredPosition = new Vector2(0, -130);
        var modal = new UnsavedModal();
        modal.AddCloseButton(playOn.Get<Button>()!);
        return modal.Build("Not saved", new Vector2(600, 480), hasCross: false,
            new RectNode("Story", story) { SizeDelta = new Vector2(500, 160), AnchoredPosition = new Vector2(0, 36) }, playOn);
    }
}
