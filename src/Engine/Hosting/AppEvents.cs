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

    public void RequestQuit() => IsQuitRequested = true;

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
