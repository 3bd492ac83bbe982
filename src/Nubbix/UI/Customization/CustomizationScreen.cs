/*
 * Shows the category menu of the wardrobe and leads from it to the items of one category. Template
 * assembles the tree with the buttons switched off, and OnAppear brings them in once the
 * interstitial call has ended. A tap travels from the button group's event to Open, which pushes
 * the items screen. Hide plays the way out for buttons and pointers together.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>The wardrobe's category screen: the pet, surrounded by a button for each category.</summary>
public sealed class CustomizationScreen : BaseCustomizationScreen
{
    private const float PointersFadeTime = 0.1f;

    private readonly CustomizationRadialButtonGroup _radialButtonGroup = new();
    private readonly CanvasGroup _pointersImage = new() { Alpha = 0 };

    public static RectNode Template(Container scope)
    {
        var screen = new CustomizationScreen();
        var categories = screen._radialButtonGroup.Template();
        // Stays off until ShowButtons, or the buttons would stand there at full size while the
        // advert call is pending and then jump to zero.
        categories.IsActive = false;
        var node = screen.Build("Wardrobe",
            new RectNode("Pointers", [screen._pointersImage, .. Category.All.Select(Pointer)]),
            categories, CustomizationChestHandle.Template());
        CustomizationTutorialInstaller.InstallForCategories(scope, node);
        return node;
    }

    public override void OnAppear(Action? onComplete) => Waits.Forget(async () =>
    {
        await Ads.TryShowInterstitial(InterstitialPlacements.CUSTOMIZATION_SCREEN_SHOWN);
        // Started without awaiting, so the base class's OnAppear doesn't wait for the buttons to
        // finish growing.
        Waits.Forget(ShowButtons);
        base.OnAppear(onComplete);
    });

    protected override void OnStart() => _radialButtonGroup.OnButtonsClickEvent += Open;

    protected override Task Hide()
    {
        // Runs alongside the fade below. The returned task ends with the pointers' fade and
        // doesn't cover the shrinking.
        Waits.Forget(_radialButtonGroup.HideComponents);
        Tweens.Kill(_pointersImage);
        return Tweens.Fade(_pointersImage, 0, PointersFadeTime).Ended;
    }

    private void Open(CustomizationType slot)
    {
        // A tap that arrives while another screen is current is dropped, with neither an analytics
        // event nor a push.
        if (Navigator.Current != this)
            return;
        Analytics.TrackEvent("customization_screen", "category_select", new() { ["category"] = slot.ToString() });
        Navigator.Push<CustomizationItemsScreen>(CustomizationItemsScreen.GetContextDecorator(slot));
    }

    private async Task ShowButtons()
    {
        _radialButtonGroup.Node.IsActive = true;
        await _radialButtonGroup.ShowComponents();
        await Tweens.Fade(_pointersImage, 0.5f, PointersFadeTime);
    }

    /// <summary>A row of dots from a button to the pet.</summary>
    private static RectNode Pointer(Category category)
    {
        // Unit vector from the button towards (0, 90). For a button at (300, 90) it is (-1, 0),
        // which puts the dots at x = 238, 218 and 198 with sizes 14, 11 and 8. No category may sit
        // exactly at (0, 90), as a zero vector has no direction.
        var way = Vector2.Normalize(new Vector2(0, 90) - category.Place);
        return new RectNode("Way", [.. Enumerable.Range(0, 3).Select(i =>
            new RectNode("Dot", new Surface { Color = category.Color, Radius = 7, HasShadow = false, HasShine = false, LipHeight = 0, IsTouchable = false })
                { SizeDelta = new Vector2(14 - 3 * i), AnchoredPosition = category.Place + way * (62 + 20 * i) })]);
    }
}
