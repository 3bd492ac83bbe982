namespace Corvadel.Navigation.Stack;

internal sealed class ScreensStack
{
    private readonly Stack<StackScreen> _screens = new();

    public int Count => _screens.Count;
    public StackScreen? Current => _screens.TryPeek(out var top) ? top : null;

    /// <summary>Returns the screens below the given one, nearest first.</summary>
    public StackScreen[] Below(StackScreen screen) => [.. _screens.SkipWhile(other => other != screen).Skip(1)];

    public void Push(StackScreen screen) => _screens.Push(screen);
    public StackScreen Pop() => _screens.Pop();

    /// <summary>Empties the stack and returns its screens, top first.</summary>
    public StackScreen[] Reset()
    {
        var all = _screens.ToArray();
        _screens.Clear();
        return all;
    }
}
