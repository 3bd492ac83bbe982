namespace Nubbix.UI;

/// <summary>The text of the button beside it.</summary>
public sealed class PButton : PText
{
    public Button ButtonComponent => Node.Get<Button>()!;
}
