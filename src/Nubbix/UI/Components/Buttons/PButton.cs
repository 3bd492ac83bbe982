namespace Nubbix.UI;

/// <summary>The text of the Button on the same node.</summary>
public sealed class PButton : PText
{
    public Button ButtonComponent => Node.Get<Button>()!;
}
