namespace Engine;

/// <summary>The life of the program as the computer tells it.</summary>
public sealed class AppEvents(Log log)
{
    public event Action<bool>? FocusChanged;
    public event Action<bool>? PauseChanged;
    public event Action? Quitting;

    public bool HasFocus { get; private set; } = true;
    public bool IsPaused { get; private set; }

    /// <summary>Set by whoever wants the program to end; the host does so after the frame.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>While set, the screen doesn't blank or lock.</summary>
    public bool KeepsScreenAwake { get; set; }

    public void RequestQuit() => IsQuitRequested = true;

    /// <summary>True in a game that has taken another one's place in the same window.</summary>
    public bool IsRestart { get; internal set; }

    internal Action<Container>? Successor { get; private set; }

    /// <summary>
    /// After this frame the game ends without another save, and a new one begins in the same window. What that one begins with,
    /// as with another profile, is put there by the caller: it runs when nothing of this game is left to write over it.
    /// </summary>
    public void RequestRestart(Action<Container> prepare) => Successor = prepare;

    internal void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;
        HasFocus = hasFocus;
        FocusChanged.CallEach(hasFocus, log);
    }

    internal void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused)
            return;
        IsPaused = isPaused;
        PauseChanged.CallEach(isPaused, log);
    }

    internal void Quit() => Quitting.CallEach(log);
}
