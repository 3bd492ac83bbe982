using Nubbix.Game.Services.Properties;

namespace Nubbix.UI.Vivarok;

/// <summary>When the pet refuses to sleep, shows a button that names the unmet need and opens its care screen.</summary>
public sealed class NeedFirstButton : Component
{
    [Inject] private readonly SignalBus _signals = null!;

    /// <summary>The button; null until the pet refuses.</summary>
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
        // no button if the unmet need is energy: this is already the sleep screen
        if (required.Property.Type == PropertyType.Energy)
            return;
        Hide();
        if (Need.All.FirstOrDefault(need => need.Property == required.Property.Type) is { } lacking)
            Shown = Node.Add(TextButton.Template("Care", $"{lacking.ActionKey}-first", lacking.Color, new NeedButton(lacking.Context), new ComponentScaleAnimation()));
    }
}
