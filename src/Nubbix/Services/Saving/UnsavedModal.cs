using System.Numerics;

namespace Nubbix.Services.Saving;

/// <summary>Tells the player that nothing can be written, before anything is missed.</summary>
public sealed class UnsavedModal : DefaultModal
{
    public static RectNode Template()
    {
        var playOn = TextButton.Template("Play on", "unsaved/play", Look.Energy);
        playOn.AnchoredPosition = new Vector2(0, -130);
        var modal = new UnsavedModal();
        modal.AddCloseButton(playOn.Get<Button>()!);
        return modal.Build("unsaved/title", new Vector2(600, 480), hasCross: false,
            Story("unsaved/story", new Vector2(500, 160), 36), playOn);
    }
}
