namespace Engine;

/// <summary>Application lifecycle state and events: focus, minimising, quit and restart.</summary>
public sealed class AppEvents(Log log)
{
    public event Action<bool>? FocusChanged;
    public event Action<bool>? MinimisedChanged;
    public event Action? Quitting;

    public bool HasFocus { get; private set; } = true;

    /// <summary>True while the window is minimised. The game then goes on without focus, drawing and sound, in fewer and longer frames.</summary>
    public bool IsMinimised { get; private set; }

    /// <summary>True after <see cref="RequestQuit"/>. The host quits at the end of the frame.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>While true, the computer's display doesn't blank or lock.</summary>
    public bool KeepsScreenAwake { get; set; }

    public void RequestQuit() => IsQuitRequested = true;

    /// <summary>True if this game was started by a restart in the same window.</summary>
    public bool IsRestart { get; internal set; }

    internal Action<Container>? Successor { get; private set; }

    /// <summary>
    /// Ends the game after this frame without saving again, and starts a new one in the same window. The callback prepares the new game, for example with another
    /// profile. It runs after the old game is disposed, so the old game can't overwrite what the callback writes.
    /// </summary>
    public void RequestRestart(Action<Container> prepare) => Successor = prepare;

    internal void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;
        HasFocus = hasFocus;
        FocusChanged.CallEach(hasFocus, log);
    }

    internal void SetMinimised(bool isMinimised)
    {
        if (IsMinimised == isMinimised)
            return;
        IsMinimised = isMinimised;
        MinimisedChanged.CallEach(isMinimised, log);
    }

    internal void Quit() => Quitting.CallEach(log);
}
