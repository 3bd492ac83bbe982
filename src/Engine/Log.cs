/*
 * Wraps each message in a LogEntry and passes it synchronously to the subscribers of Written;
 * nothing is stored, so entries written before anyone subscribes are lost.
 */
namespace Engine;

public enum LogLevel { Message, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Text, Exception? Exception)
{
    public override string ToString() => Exception is null ? $"{Level}: {Text}" : $"{Level}: {Text}\n{Exception}";
}

/// <summary>The game's log. Hosts decide where the lines go.</summary>
public sealed class Log
{
    public event Action<LogEntry>? Written;

    public void Message(string text) => Write(new(LogLevel.Message, text, null));
    public void Warning(string text) => Write(new(LogLevel.Warning, text, null));
    public void Error(string text, Exception? exception = null) => Write(new(LogLevel.Error, text, exception));

    /// <summary>
    /// An exception thrown by a subscriber reaches the code that logged.
    /// </summary>
    private void Write(LogEntry entry) => Written?.Invoke(entry);
}
