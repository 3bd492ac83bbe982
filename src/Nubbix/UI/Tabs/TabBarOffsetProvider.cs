namespace Nubbix.UI.Tabs;

/// <summary>Insets the bottom of its node by the tab bar's height, if there is a tab bar.</summary>
public sealed class TabBarOffsetProvider : Component
{
    [Inject] private readonly Places _places = null!;

    protected override void OnWake() => Rect.Stretch(bottom: _places.TabBarHeight);
}
