using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>All things of one category, to be tried on and put on.</summary>
public sealed class CustomizationItemsScreen(CustomizationType slot) : BaseCustomizationScreen
{
    private readonly CustomizationRadialButtonGroup _radialButtonGroup = new(slot);
    private readonly CustomizationSlider _slider = new();
    private bool _isSwitching;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>Only the last of several categories is left for good.</summary>
    protected override string? ClosePlacement => _isSwitching ? null : InterstitialPlacements.CUSTOMIZATION_SCREEN_CATEGORY_CLOSE;

    public static RectNode Template(Container scope)
    {
        var slot = scope.Resolve<CustomizationType>();
        var screen = new CustomizationItemsScreen(slot);
        var title = Caption.Template(Category.All.First(category => category.Slot == slot).TitleKey, new Label { Size = 42, Color = Look.Ink });
        title.SizeDelta = new(600, 60);
        var node = screen.Build("Category", screen._radialButtonGroup.Template(), screen._slider.Template(title));
        CustomizationTutorialInstaller.Install<CustomizationItemsScreenTutorialManager>(scope, node);
        return node;
    }

    protected override void OnStart()
    {
        _radialButtonGroup.OnButtonsClickEvent += Switch;
        _slider.CreateItems(Container.Create<CustomizationItemsOrder>().Sort(Customization.ActualItemsSetConfig.GetConfigsByCustomizationType(slot)), slot);
        _slider.ScrollTo(Customization.CurrentProfile[slot]);
        _log.Message($"Opened {slot} customization category");
        _signals.Fire(new CustomizationCategoryOpened(slot));
    }

    private void Switch(CustomizationType other)
    {
        if (Navigator.Current != this)
            return;
        Analytics.TrackEvent("customization_screen", "category_select", new() { ["category"] = other.ToString() });
        _isSwitching = true;
        Navigator.ReplaceWith<CustomizationItemsScreen>(scope => scope.Value(other));
    }
}
