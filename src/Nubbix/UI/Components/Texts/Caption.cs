namespace Nubbix.UI;

/// <summary>A localized UI text. The label sets its style.</summary>
public static class Caption
{
    public static RectNode Template(string key, Label label, object? tokens = null) =>
        new("Text", label, new PText(), new PTextLocalization { Key = key, Tokens = tokens });
}
