using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI;

/// <summary>The row of need gauges in the header.</summary>
public sealed class PropertiesPanel : Component
{
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly Scenes _scenes = null!;
    [Inject(Optional = true)] private readonly IPropertiesService? _propertiesService = null;

    public RectNode HorizontalLayoutRectTransform { get; } = new("Needs", [new RowLayout { Spacing = 10, Align = Align.Left }, .. Need.All.Select(PropertyLevelView.Template)])
        { SizeDelta = new Vector2(396, 96) };

    /// <summary>Fades the whole row.</summary>
    public CanvasGroup Group { get; } = new();

    public IEnumerable<PropertyLevelView> Views => HorizontalLayoutRectTransform.GetInChildren<PropertyLevelView>(withInactive: true);

    public void SetActiveProperties(IReadOnlyCollection<ContextType> types) => PropertyLevelView.ShowOnly(Views, types);
    public void SetAllPropertiesActive() => SetActiveProperties([.. Need.All.Select(need => need.Context)]);

    protected override void OnWake()
    {
        _signalBus.Subscribe<GameBootstrappedSignal>(Follow);
        _signalBus.Subscribe<PropertyLevelRequireSignal>(Highlight);
    }

    private void Follow()
    {
        foreach (var view in Views)
        {
            if (_propertiesService?.PropertiesSet.Get(view.Need.Property) is { } property)
                view.SetProperty(property);
        }
    }

    /// <summary>Highlights the need that makes the pet refuse something, unless its care screen is already open.</summary>
    private void Highlight(PropertyLevelRequireSignal required)
    {
        var openNeed = _scenes.Find(HomeScene.Name)?.Container.Resolve<ContextControlSystem>().Property;
        if (IsRunning && required.Property != openNeed)
            Views.FirstOrDefault(view => view.Need.Property == required.Property.Type)?.Highlight();
    }
}
