namespace Engine;

/// <summary>Controls the alpha and pointer interaction of its node and all descendants. They block pointers even at alpha 0.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool IsInteractable { get; set; } = true;

    /// <summary>If false, pointers pass through this node and its descendants.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Returns whether all groups on the node and its ancestors are interactable.</summary>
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
