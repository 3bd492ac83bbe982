namespace Nubbix.UI;

/// <summary>Blocks pointer input during flows that must not be interrupted, until every owner has called Deactivate. Call that in a finally block.</summary>
public sealed class UILocker : Component
{
    private readonly HashSet<object> _owners = [];

    public bool IsActive => Node.IsActive;

    public void Activate(object owner)
    {
        _owners.Add(owner);
        Node.IsActive = true;
    }

    public void Deactivate(object owner)
    {
        _owners.Remove(owner);
        Node.IsActive = _owners.Count > 0;
    }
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
