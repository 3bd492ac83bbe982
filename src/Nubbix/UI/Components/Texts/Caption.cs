namespace Nubbix.UI;

/// <summary>A text of the interface, which is named by its key. The label says how it looks.</summary>
public static class Caption
{
    public static RectNode Template(string key, Label label, object? tokens = null) =>
        new("Text", label, new PText(), new PTextLocalization { Key = key, Tokens = tokens });
}
