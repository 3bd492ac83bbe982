/*
 * Ties the display of one property to the pet's life cycle. The constructor only subscribes; once
 * VivarokInstanceReady fires, OnReady fetches the view and the property. From then on, level
 * changes reach the subclass through HandlePropertyLevelChange.
 */
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Shows the level of one property on the pet.</summary>
public abstract class AbstractPropertyVisualizer<T> where T : AbstractProperty
{
    private readonly IPropertiesService _propertiesService;

    protected AbstractPropertyVisualizer(VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus)
    {
        (Vivarok, _propertiesService) = (vivarok, propertiesService);
        signalBus.Subscribe<VivarokInstanceReady>(OnReady);
    }

    protected VivarokInstance Vivarok { get; }

    /// <summary>Property and View are null until VivarokInstanceReady is fired.</summary>
    protected T? Property { get; private set; }
    protected VivarokView? View { get; private set; }

    protected abstract void HandlePropertyLevelChange(float level, float oldLevel);

    private void OnReady()
    {
        View = Vivarok.View!;
        Property = _propertiesService.PropertiesSet.Get<T>()!;
        // Draws the starting level, with 0 standing in for the old one. View and Property must be
        // set before this, because subclasses read them.
        HandlePropertyLevelChange(Property.Level.Value, 0);
        Property.Level.AddOnChangeListener(HandlePropertyLevelChange, View.Lifetime);
    }
}
