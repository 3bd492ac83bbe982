namespace Nubbix.UI;

/// <summary>Acts as soon as it is touched, not when the finger leaves.</summary>
public sealed class PointerDownButton : Button
{
    public PointerDownButton() => ClicksOnPress = true;
}
