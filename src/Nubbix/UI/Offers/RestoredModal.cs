using System.Numerics;

namespace Nubbix.UI.Offers;

/// <summary>Answers whoever has asked for what he bought before.</summary>
public sealed class RestoredModal : DefaultModal
{
    public static RectNode Template()
    {
        var playOn = TextButton.Template("Play on", "store/play", Look.Energy).In(0, -130);
        var modal = new RestoredModal();
        modal.AddCloseButton(playOn.Get<Button>()!);
        return modal.Build("settings/restored", new Vector2(600, 480), hasCross: false, Story("settings/restored-story", new Vector2(500, 160), 36), playOn);
    }
}
