using System.Text.Json;

namespace Engine;

/// <summary>Reads a stored JSON object member by member, to the last letter: what is damaged costs only itself, and nothing fails later.</summary>
public static class SavedMembers
{
    /// <summary>Throws if the text is no object. A member that the reader can't use, or that comes a second time, is refused with its text as it stands.</summary>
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
            // another kind of value, or text that is none
            return null;
        }
    }
}
