using SmartFormat;
using SmartFormat.Core.Settings;
using SmartFormat.Extensions;
using SmartFormat.Utilities;

namespace Nubbix.Utils;

/// <summary>Looks up the game's texts by key. Features register their own texts; a replacement from the server overrides a text, even one that is registered later.</summary>
public sealed class Localization(Log log)
{
    private const string English = "English";

    private static readonly CustomPluralRuleProvider EnglishPlurals = new(PluralRules.GetPluralRule("en"));

    private readonly Dictionary<string, string> _texts = [];
    private readonly Dictionary<(string Language, string Key), string> _replacements = [];
    private readonly InvokableEvent _onChange = new();
    private readonly SmartFormatter _formatter = Smart.CreateDefaultSmartFormat(new SmartSettings
    {
        Parser = new ParserSettings { ErrorAction = ParseErrorAction.MaintainTokens },
        Formatter = new FormatterSettings { ErrorAction = FormatErrorAction.MaintainTokens },
    });

    /// <summary>Raised when texts are added or replaced, so that views can refresh.</summary>
    public Event OnChange => _onChange;

    public void Add(params ReadOnlySpan<(string Key, string Text)> texts)
    {
        foreach (var (key, text) in texts)
            _texts[key] = text;
        _onChange.Invoke();
    }

    public void Replace(string language, string key, string text)
    {
        _replacements[(language, key)] = text;
        _onChange.Invoke();
    }

    public string? Find(string key) => _replacements.GetValueOrDefault((English, key)) ?? _texts.GetValueOrDefault(key);

    /// <summary>
    /// Returns the text with its tokens filled in: Get("gift", new { count = 3 }) for "{count} apples", or "{count:plural:an apple|{} apples}". For an unknown key,
    /// it logs a warning and returns the key.
    /// </summary>
    public string Get(string key, object? tokens = null)
    {
        if (Find(key) is { } text)
            return Format(text, tokens);
        log.Warning($"There is no text for \"{key}\"");
        return key;
    }

    public string Format(string text, object? tokens) => tokens is null ? text : _formatter.Format(EnglishPlurals, text, tokens);
}

public static class LocalizationExtensions
{
    /// <summary>Registers a feature's texts from its installer: container.AddTexts(("settings/music", "Music")).</summary>
    public static void AddTexts(this Container container, params ReadOnlySpan<(string Key, string Text)> texts)
    {
        var localization = container.TryResolve<Localization>();
        if (localization is null)
            container.Value(localization = new Localization(container.Resolve<Log>()));
        localization.Add(texts);
    }
}
