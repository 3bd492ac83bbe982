namespace Nubbix.UI;

/// <summary>One text for several labels: all those at its node and below, unless it names them.</summary>
public class PText : Component
{
    private IReadOnlyList<Label>? _texts;

    public IReadOnlyList<Label> Texts
    {
        get => _texts ??= [.. Node.GetInChildren<Label>(withInactive: true)];
        init => _texts = value;
    }

    public string Text { get; private set; } = "";

    /// <summary>What the labels show before anybody sets a text.</summary>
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
