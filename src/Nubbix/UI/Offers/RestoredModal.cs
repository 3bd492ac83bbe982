using System.Numerics;

namespace Nubbix.UI.Offers;

/// <summary>Shown after every press of "Restore": explains which kinds of purchases that brings back and which it can't.</summary>
public sealed class RestoredModal : DefaultModal
{
    public static RectNode Template()
    {
        var modal = new RestoredModal();
        var playOn = TextButton.Template("Play on", "store/play", Look.Energy).In(0, -190);
        modal.AddCloseButton(playOn.Get<Button>()!);
        var limits = BodyText("settings/not-restored", new Vector2(500, 130), -48);
        (limits.Get<Label>()!.Size, limits.Get<Label>()!.Color) = (27, Pieces.Soft);
        return modal.BuildHeld(Peek.Watching, "settings/restored", new Vector2(620, 580), hasCross: false, BodyText("settings/restored-story", new Vector2(500, 140), 96), limits, playOn);
    }
}
