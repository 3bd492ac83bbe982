namespace Nubbix.UI;

/// <summary>Fills the PText on its node with the localized text of a key, and updates it when that text or the tokens change.</summary>
public class PTextLocalization : Component
{
    private string _firstText = "";

    [Inject] private readonly Localization _localization = null!;
    [Inject] private readonly Log _log = null!;

    public required string Key
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Apply();
        }
    }

    /// <summary>Shown if the key has no translation. Defaults to the PText's initial text.</summary>
    public string? FallbackText { get; init; }

    /// <summary>Values for the text's placeholders, by name: new { count = 3 } fills in {count}.</summary>
    public object? Tokens
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Apply();
        }
    }

    protected override void OnWake()
    {
        _firstText = Node.Get<PText>()!.Text;
        _localization.OnChange.AddListener(Apply, Lifetime);
    }

    protected override void OnEnable() => Apply();

    private void Apply()
    {
        var text = _localization.Find(Key);
        if (text is null)
            _log.Warning($"No translation found! {Node.Path}: \"{Key}\"");
        Node.Get<PText>()!.SetText(_localization.Format(text ?? (string.IsNullOrEmpty(FallbackText) ? _firstText : FallbackText), Tokens));
    }
}
