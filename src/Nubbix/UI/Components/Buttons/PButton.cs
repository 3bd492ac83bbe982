namespace Nubbix.UI;

/// <summary>A PText that sets the caption of the Button on the same node.</summary>
public sealed class PButton : PText
{
    public Button ButtonComponent => Node.Get<Button>()!;
}
