/*
 * Builds the dialog that InAppService queues when the store defers a purchase: a title, a short
 * story and one button that closes it, with no cross.
 */
using System.Numerics;

namespace Nubbix.Services.InApp;

/// <summary>Tells that something is paid later, and comes then.</summary>
public sealed class IapProcessing : DefaultModal
{
    public static RectNode Template()
    {
        var playOn = TextButton.Template("Play on", "store/play", Look.Energy);
        playOn.AnchoredPosition = new Vector2(0, -130);
        var modal = new IapProcessing();
        modal.AddCloseButton(playOn.Get<Button>()!);
        return modal.Build("store/later", new Vector2(600, 480), hasCross: false, Story("store/pending", new Vector2(500, 160), 36), playOn);
    }
}
