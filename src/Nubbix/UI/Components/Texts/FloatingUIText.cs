namespace Nubbix.UI;

/// <summary>A short message that shows for a while and fades.</summary>
public sealed class FloatingUIText : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    private Label Label => Node.Get<Label>()!;

    /// <summary>Milliseconds until it begins to fade.</summary>
    public int TimeDelay { get; init; } = 800;

    /// <summary>Fade duration in seconds.</summary>
    public float TimeFade { get; init; } = 0.5f;
    public Ease Ease { get; init; } = Ease.InQuad;

    public void Show(string text)
    {
        var label = Label;
        _tweens.Kill(label);
        label.Text = text;
        label.Color = label.Color.WithAlpha(1);
        _tweens.Fade(label, 0, TimeFade).Ease(Ease).Delay(TimeDelay / 1000f);
    }

    protected override void OnWake() => Label.Color = Label.Color.WithAlpha(0);
}
