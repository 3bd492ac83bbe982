namespace Nubbix.UI;

/// <summary>A button that clicks on press instead of on release.</summary>
public sealed class PointerDownButton : Button
{
    public PointerDownButton() => ClicksOnPress = true;
}
