/*
 * Shows the cards of one wardrobe category, with a row of buttons for changing to another. A
 * caller binds the category and the options through GetContextDecorator, and Template builds the
 * screen from them. OnStart then creates the sorted cards, tries on the requested item and scrolls
 * to it. Changing category doesn't refill the slider: Switch replaces the whole screen with a new
 * one for the other category.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>Lists the items of one category to try on and select.</summary>
public sealed class CustomizationItemsScreen : BaseCustomizationScreen
{
    private readonly CustomizationType _slot;
    private readonly Options _options;
    private readonly CustomizationRadialButtonGroup _radialButtonGroup;
    private readonly CustomizationSlider _slider;
    /// <summary>
    /// Set by Switch before the replacement, so that ClosePlacement already gives null when this
    /// screen is left for another category.
    /// </summary>
    private bool _isSwitching;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Log _log = null!;

    private CustomizationItemsScreen(CustomizationType slot, Options options)
    {
        (_slot, _options, _radialButtonGroup, _slider) = (slot, options, new(slot), new() { IsPreview = options.IsPreview });
        OnClose = options.OnClose;
        // Assigned in the constructor because a property initializer could use neither the options
        // nor the instance method Close.
        HeaderSetup = new(true, experienceBarEnabled: !options.IsPreview, true, true, false, LootBoxPanelPosition.Center, Close);
    }

    public override HeaderSetup HeaderSetup { get; }

    /// <summary>No advert is shown when switching to another category.</summary>
    protected override string? ClosePlacement => _options.InterOnClose && !_isSwitching ? InterstitialPlacements.CUSTOMIZATION_SCREEN_CATEGORY_CLOSE : null;

    /// <summary>Binds the screen's parameters. In preview mode it has no categories, banners or experience bar. previewItem is tried on at the start.</summary>
    public static Action<Container> GetContextDecorator(
        CustomizationType type, bool isPreview = false, BaseCustomizationItemConfig? previewItem = null, Action? onClose = null, bool interOnClose = true) => scope =>
    {
        scope.Value(type);
        scope.Value(new Options(isPreview, previewItem, onClose, interOnClose));
    };

    public static RectNode Template(Container scope)
    {
        var slot = scope.Resolve<CustomizationType>();
        // Without bound options the defaults apply: no preview mode, no item to try on, no
        // callback, and an advert on closing.
        var screen = new CustomizationItemsScreen(slot, scope.TryResolve<Options>() ?? new Options());
        var title = Caption.Template(Category.TitleKeyOf(slot), new Label { Size = 42, Color = Look.Ink });
        title.SizeDelta = new(600, 60);
        var categories = screen._radialButtonGroup.Template();
        categories.IsActive = !screen._options.IsPreview;
        var node = screen.Build("Category", categories, screen._slider.Template(title));
        CustomizationTutorialInstaller.InstallForItems(scope, node);
        return node;
    }

    /// <summary>Also refreshes the cards, as the pet has taken off what was only tried on.</summary>
    public override void OnBecameActive()
    {
        base.OnBecameActive();
        _slider.RefreshViews();
    }

    protected override void OnStart()
    {
        _radialButtonGroup.OnButtonsClickEvent += Switch;
        _slider.CreateItems(Container.Create<CustomizationItemsOrder>().Sort(Customization.ActualItemsSetConfig.GetConfigsByCustomizationType(_slot)), _slot);
        Preview.PreviewItem(_options.PreviewItem);
        // Comes after CreateItems because it needs the cards. Without an item to try on, it goes
        // to the one worn in this slot.
        _slider.ScrollTo(_options.PreviewItem ?? Customization.CurrentProfile[_slot]);
        _log.Message($"Opened {_slot} customization category");
        _signals.Fire(new CustomizationCategoryOpened(_slot));
    }

    private void Switch(CustomizationType other)
    {
        // Checked before anything else, so that _isSwitching is set only when a replacement
        // follows.
        if (Navigator.Current != this)
            return;
        Analytics.TrackEvent("customization_screen", "category_select", new() { ["category"] = other.ToString() });
        _isSwitching = true;
        // Hands on the callback and the advert setting, but not the preview mode or its item. The
        // category buttons are hidden in preview mode, so a switch starts from a normal screen and
        // leads to another.
        Navigator.ReplaceWith<CustomizationItemsScreen>(GetContextDecorator(other, onClose: _options.OnClose, interOnClose: _options.InterOnClose));
    }

    private sealed record Options(bool IsPreview = false, BaseCustomizationItemConfig? PreviewItem = null, Action? OnClose = null, bool InterOnClose = true);
}
