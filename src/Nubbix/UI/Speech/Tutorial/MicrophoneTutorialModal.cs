using System.Numerics;

namespace Nubbix.UI.Speech;

/// <summary>Invites the player to talk to the pet. It is the only modal that doesn't suspend listening.</summary>
public sealed class MicrophoneTutorialModal : DefaultModal
{
    public required Button CloseButton { get; init; }

    public static RectNode Template()
    {
        var later = TextButton.Template("Later", "speech/later", Look.Energy);
        later.AnchoredPosition = new Vector2(0, -100);
        var modal = new MicrophoneTutorialModal { CloseButton = later.Get<Button>()! };
        modal.AddCloseButton(modal.CloseButton);
        return modal.Build("speech/title", new Vector2(580, 400), hasCross: false, BodyText("speech/story", new Vector2(480, 100), 26), later);
    }
}
