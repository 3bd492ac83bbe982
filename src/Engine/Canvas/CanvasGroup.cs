namespace Engine;

/// <summary>Fades its node with all below, and decides what pointers can do there. Also at alpha 0 it blocks what lies behind.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool IsInteractable { get; set; } = true;

    /// <summary>False lets pointers through to what lies behind, as if nothing were here.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Whether every group around the node lets its elements work.</summary>
    public static bool Allows(Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsRunning: true, IsInteractable: false })
                return false;
        }
        return true;
    }
}
