namespace Nubbix.UI;

/// <summary>Items that drop down one after the other and rise again.</summary>
public sealed class DropdownList : Component
{
    private int _changes;

    public required IReadOnlyList<DropdownItem> Items { get; init; }

    /// <summary>Open or opening.</summary>
    public bool IsShown { get; private set; }

    public void Toggle()
    {
        if (IsShown)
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

        // opened again on the way: it stays
        if (change == _changes)
            Node.IsActive = false;
    }
}
