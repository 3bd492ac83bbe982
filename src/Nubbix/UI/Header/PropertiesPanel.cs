using System.Numerics;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Properties;

namespace Nubbix.UI;

/// The pet's needs side by side in the header.
public sealed class PropertiesPanel : Component
{
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject(Optional = true)] private readonly IPropertiesService? _propertiesService = null;

    public RectNode HorizontalLayoutRectTransform { get; } = new("Needs", new RowLayout { Spacing = 10, Align = Align.Left },
        PropertyLevelView.Template(PropertyType.Mood, "mood", Look.Mood),
        PropertyLevelView.Template(PropertyType.Satiety, "food", Look.Food),
        PropertyLevelView.Template(PropertyType.Hygiene, "water", Look.Water),
        PropertyLevelView.Template(PropertyType.Energy, "energy", Look.Energy)) { SizeDelta = new Vector2(396, 96) };

    public IEnumerable<PropertyLevelView> Views => HorizontalLayoutRectTransform.GetInChildren<PropertyLevelView>(withInactive: true);

    protected override void OnWake() => _signalBus.Subscribe<GameBootstrappedSignal>(Follow);

    private void Follow()
    {
        foreach (var view in Views)
        {
            if (_propertiesService?.PropertiesSet.Get(view.Type) is { } property)
                view.SetProperty(property);
        }
    }
}
