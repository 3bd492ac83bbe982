namespace Nubbix.UI;

/// Acts as soon as it is touched, not when the finger leaves.
public sealed class PointerDownButton : Button
{
    public PointerDownButton() => ClicksOnPress = true;
}
