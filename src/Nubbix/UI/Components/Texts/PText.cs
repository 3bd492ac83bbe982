namespace Nubbix.UI;

/// <summary>Sets one text on several labels: by default, all labels on its node and its descendants.</summary>
public class PText : Component
{
    private IReadOnlyList<Label>? _texts;

    public IReadOnlyList<Label> Texts
    {
        get => _texts ??= [.. Node.GetInChildren<Label>(withInactive: true)];
        init => _texts = value;
    }

    public string Text { get; private set; } = "";

    /// <summary>The text shown until SetText is called.</summary>
    public string InitialText { init => Text = value; }

    public void SetText(string text)
    {
        Text = text;
        ApplyText();
    }

    public void ApplyText()
    {
        foreach (var label in Texts)
            label.Text = Text;
    }

    protected override void OnWake() => ApplyText();
}
