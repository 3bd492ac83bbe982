namespace Nubbix.UI;

/// <summary>Asks for microphone permission. Unlike the base class, it reports the player's first answer at once, without waiting for the modal to close.</summary>
public sealed class MicrophoneRequestModal : PermissionRequestModal
{
    public static new RectNode Template(Container scope) => new MicrophoneRequestModal().Build(scope);

    protected override void HandleCloseButtonClick()
    {
        Answer(false);
        base.HandleCloseButtonClick();
    }

    protected override void Process(bool status)
    {
        Answer(status);
        base.Process(status);
    }
}
