using System.Numerics;

namespace Nubbix.UI.Offers;

/// <summary>Explains which purchases the "Restore" button has restored and which it can't restore.</summary>
public sealed class RestoredModal : DefaultModal
{
    public static RectNode Template()
    {
        var modal = new RestoredModal();
        var playOn = TextButton.Template("Play on", "store/play", Look.Energy).In(0, -190);
        modal.AddCloseButton(playOn.Get<Button>()!);
        var limits = BodyText("settings/not-restored", new Vector2(500, 130), -48);
        (limits.Get<Label>()!.Size, limits.Get<Label>()!.Color) = (27, Pieces.Soft);
        return modal.Build("settings/restored", new Vector2(620, 580), hasCross: false, BodyText("settings/restored-story", new Vector2(500, 140), 96), limits, playOn);
    }
}
