using Nubbix.Game.Services.Properties;

namespace Nubbix.UI.Vivarok;

/// <summary>Names the need that keeps the pet awake after it has refused the lamp, and leads to the care for it.</summary>
public sealed class NeedFirstButton : Component
{
    [Inject] private readonly SignalBus _signals = null!;

    /// <summary>Null until the pet refuses.</summary>
    public RectNode? Shown { get; private set; }

    public static RectNode Template() => new("Need first", new NeedFirstButton());

    public void Hide()
    {
        Shown?.Destroy();
        Shown = null;
    }

    protected override void OnWake() => _signals.Subscribe<PropertyLevelRequireSignal>(Show, Lifetime);

    private void Show(PropertyLevelRequireSignal required)
    {
        Hide();
        if (Need.All.FirstOrDefault(need => need.Property == required.Property.Type) is { } lacking)
            Shown = Node.Add(TextButton.Template("Care", $"{lacking.DeedKey}-first", lacking.Color, new NeedButton(lacking.Context), new ComponentScaleAnimation()));
    }
}
