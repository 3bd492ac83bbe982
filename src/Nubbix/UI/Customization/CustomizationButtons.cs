/*
 * Builds the wardrobe button, a hat icon with a caption, and pushes the wardrobe onto the root
 * navigator when it is clicked.
 */
using System.Numerics;

namespace Nubbix.UI.Customization;

/// <summary>The way from the pet to its wardrobe.</summary>
public sealed class CustomizationButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public static RectNode Template()
    {
        var text = Caption.Template("wardrobe/dress", new Label { Size = 23, Color = Color.White, Outline = Look.Food.Shade(2) });
        (text.AnchoredPosition, text.SizeDelta) = (new Vector2(0, -31), new Vector2(100, 30));
        var hat = Icon.Template("hat", Color.White, 58);
        hat.AnchoredPosition = new Vector2(0, 14);
        return new RectNode("Wardrobe", new Button(), new ButtonSound(), new CustomizationButton(), new Surface { Color = Look.Food, Radius = 32 }, hat, text) { SizeDelta = new Vector2(104) };
    }

    /// <summary>
    /// Relies on Template having put the Button on the same node as this component.
    /// </summary>
    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        // A click does nothing while a wardrobe screen of any kind is current, so the wardrobe
        // isn't stacked on itself.
        if (_navigator.Current is not BaseCustomizationScreen)
            _navigator.Push<CustomizationScreen>();
    };
}
