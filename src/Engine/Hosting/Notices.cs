namespace Engine;

public sealed record Notice(string Title, string Text, DateTimeOffset Time);

/// <summary>Schedules desktop notifications for when the player is away. The host polls it between frames.</summary>
public sealed class Notices(Clock clock, AppEvents app)
{
    private readonly List<Notice> _planned = [];

    /// <summary>Raised when the player clicks a notification, with the system's number for it.</summary>
    public event Action<int>? Clicked;

    public IReadOnlyList<Notice> Planned => _planned;

    public void Plan(Notice notice) => _planned.Add(notice);
    public void Clear() => _planned.Clear();
    public void Click(int number) => Clicked?.Invoke(number);

    /// <summary>Removes all due notifications and returns the latest. Returns null if none is due, or if the game has the focus.</summary>
    public Notice? TakeDue()
    {
        var now = clock.UtcNow;
        var due = _planned.FindAll(notice => notice.Time <= now).MaxBy(notice => notice.Time);
        _planned.RemoveAll(notice => notice.Time <= now);
        return app.HasFocus ? null : due;
    }
}
