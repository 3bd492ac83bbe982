namespace Nubbix.UI;

/// The text of the button beside it.
public sealed class PButton : PText
{
    public Button ButtonComponent => Node.Get<Button>()!;
}
