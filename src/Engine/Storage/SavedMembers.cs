using System.Text.Json;

namespace Engine;

/// <summary>Reads a stored JSON object eagerly, one member at a time, so that a damaged member affects no other and causes no error later.</summary>
public static class SavedMembers
{
    /// <summary>Throws if the text is not a JSON object. For an unreadable or duplicate member, it calls <paramref name="refuse"/> with the member's name and raw text.</summary>
    public static Dictionary<string, T> Read<T>(string text, Func<JsonElement, T?> read, Action<string, string> refuse) where T : class
    {
        using var document = JsonDocument.Parse(text);
        var members = new Dictionary<string, T>();
        foreach (var member in document.RootElement.EnumerateObject())
        {
            if (TryRead(member.Value, read) is not { } value || !members.TryAdd(member.Name, value))
                refuse(member.Name, member.Value.GetRawText());
        }
        return members;
    }

    private static T? TryRead<T>(JsonElement element, Func<JsonElement, T?> read) where T : class
    {
        try
        {
            return read(element);
        }
        catch (InvalidOperationException)
        {
            // the wrong JSON value kind, or a string that isn't valid Unicode
            return null;
        }
    }
}
