namespace Nubbix.UI;

/// <summary>A permission request whose result completes at the first answer instead of after the modal has closed.</summary>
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
