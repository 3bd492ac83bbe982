using SmartFormat;
using SmartFormat.Core.Settings;
using SmartFormat.Extensions;
using SmartFormat.Utilities;

namespace Nubbix.Utils;

/// <summary>Every text of the game by its key. Features add theirs beside their code; those from afar replace them, whoever comes first.</summary>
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

    /// <summary>Texts were added, so whoever shows one should ask again.</summary>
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
    /// The text with its tokens filled in: Get("gift", new { count = 3 }) for "{count} apples", or "{count:plural:an apple|{} apples}".
    /// A key without a text shows itself, and the log says so.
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
    /// <summary>For installers, which thus keep a feature's texts beside its code: container.AddTexts(("settings/music", "Music")).</summary>
    public static void AddTexts(this Container container, params ReadOnlySpan<(string Key, string Text)> texts)
    {
        var localization = container.TryResolve<Localization>();
        if (localization is null)
            container.Value(localization = new Localization(container.Resolve<Log>()));
        localization.Add(texts);
    }
}
