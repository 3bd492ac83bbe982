namespace Engine;

public sealed record Notice(string Title, string Text, DateTimeOffset Time);

/// <summary>What the computer tells the player while he is elsewhere. The host looks here between frames, and also while the game rests.</summary>
public sealed class Notices(Clock clock, AppEvents app)
{
    private readonly List<Notice> _planned = [];

    public IReadOnlyList<Notice> Planned => _planned;

    public void Plan(Notice notice) => _planned.Add(notice);
    public void Clear() => _planned.Clear();

    /// <summary>What is due now. Of several, as after the computer's sleep, only the last; nothing for a player who is here.</summary>
    public Notice? TakeDue()
    {
        var now = clock.UtcNow;
        var due = _planned.FindAll(notice => notice.Time <= now).MaxBy(notice => notice.Time);
        _planned.RemoveAll(notice => notice.Time <= now);
        return app is { HasFocus: true, IsPaused: false } ? null : due;
    }
}
