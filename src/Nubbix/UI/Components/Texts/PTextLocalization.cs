namespace Nubbix.UI;

/// <summary>Fills the PText beside it with the text of a key, and again whenever that text or its tokens change.</summary>
public class PTextLocalization : Component
{
    private object? _tokens;

    [Inject] private readonly Localization _localization = null!;
    [Inject] private readonly Log _log = null!;

    public required string Key { get; init; }

    /// <summary>Shown where the key has no text; what the PText showed at first, unless set.</summary>
    public string? FallbackText { get; private set; }

    /// <summary>Values for the text's tokens by name: new { count = 3 }.</summary>
    public object? Tokens
    {
        get => _tokens;
        set
        {
            _tokens = value;
            if (IsRunning)
                Apply();
        }
    }

    protected override void OnWake()
    {
        if (string.IsNullOrEmpty(FallbackText))
            FallbackText = Node.Get<PText>()!.Text;
        _localization.OnChange.AddListener(Apply);
        Apply();
    }

    protected override void OnEnable() => Apply();
    protected override void OnDestroy() => _localization.OnChange.RemoveListener(Apply);

    private void Apply()
    {
        var text = _localization.Find(Key);
        if (text is null)
            _log.Warning($"No translation found! {Node.Path}: \"{Key}\"");
        Node.Get<PText>()!.SetText(_localization.Format(text ?? FallbackText!, Tokens));
    }
}
