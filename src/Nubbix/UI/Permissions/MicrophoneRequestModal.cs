namespace Nubbix.UI;

/// <summary>The same question, whose result comes with the first answer instead of after the modal has gone.</summary>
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
