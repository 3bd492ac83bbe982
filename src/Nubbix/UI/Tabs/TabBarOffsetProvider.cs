namespace Nubbix.UI.Tabs;

/// <summary>Lets a scene's buttons end above the tabs, where there are any.</summary>
public sealed class TabBarOffsetProvider : Component
{
    [Inject] private readonly Places _places = null!;

    protected override void OnWake() => Rect.Stretch(bottom: _places.TabBarHeight);
}
