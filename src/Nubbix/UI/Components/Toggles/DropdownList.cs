namespace Nubbix.UI;

/// <summary>A list whose items slide down when it opens and back up when it closes.</summary>
public sealed class DropdownList : Component
{
    private int _changes;

    public required IReadOnlyList<DropdownItem> Items { get; init; }

    /// <summary>True while the list is open or opening.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Opens or closes the list. A call while the list is closing doesn't reopen it.</summary>
    public void Toggle()
    {
        if (Node.IsActive)
            Waits.Forget(Hide());
        else
            Show();
    }

    public void Show()
    {
        (IsShown, Node.IsActive) = (true, true);
        _changes++;
        foreach (var item in Items)
            _ = item.Drop();
    }

    public async Task Hide()
    {
        IsShown = false;
        var change = ++_changes;
        await Task.WhenAll(Items.Select(item => item.Rise()));

        // stay active if the list was reopened during the animation
        if (change == _changes)
            Node.IsActive = false;
    }
}
