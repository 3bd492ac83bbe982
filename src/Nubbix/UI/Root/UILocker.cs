namespace Nubbix.UI;

/// <summary>Keeps every tap from the game while a flow must not be interrupted. Who activates it deactivates it in a finally block.</summary>
public sealed class UILocker : Component
{
    public bool IsActive => Node.IsActive;

    public void Activate() => Node.IsActive = true;
    public void Deactivate() => Node.IsActive = false;
}

public static class UILockerInstaller
{
    public static RectNode Install(Container container)
    {
        var locker = new UILocker();
        container.Value(locker);
        return new RectNode("Input lock", locker, new InputBlocker()) { IsActive = false }.Stretch();
    }
}
