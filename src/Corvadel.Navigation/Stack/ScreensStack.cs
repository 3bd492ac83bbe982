namespace Corvadel.Navigation.Stack;

internal sealed class ScreensStack
{
    private readonly Stack<StackScreen> _screens = new();

    public int Count => _screens.Count;
    public StackScreen? Current => _screens.TryPeek(out var top) ? top : null;

    /// What lies under a screen, nearest first.
    public StackScreen[] Below(StackScreen screen) => [.. _screens.SkipWhile(other => other != screen).Skip(1)];

    public void Push(StackScreen screen) => _screens.Push(screen);
    public StackScreen Pop() => _screens.Pop();

    /// Empties the stack and tells what lay on it, top first.
    public StackScreen[] Reset()
    {
        var all = _screens.ToArray();
        _screens.Clear();
        return all;
    }
}
