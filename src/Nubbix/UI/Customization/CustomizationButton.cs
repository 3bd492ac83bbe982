namespace Nubbix.UI.Customization;

/// <summary>Makes the Button on its node open a wardrobe screen.</summary>
public abstract class WardrobeButton<T> : Component where T : BaseCustomizationScreen
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    protected RectNode Tile(string name, string text, string icon) => HomeTile.Template(name, text, Look.Food, Icon.Template(icon, Color.White, 58), this);

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_navigator.Front is not BaseCustomizationScreen)
            _navigator.Push<T>();
    };
}

/// <summary>Opens the wardrobe's categories, such as hats and eyes.</summary>
public sealed class CustomizationButton : WardrobeButton<CustomizationScreen>
{
    public static RectNode Template() => new CustomizationButton().Tile("Style", "wardrobe/style", "bow");
}

/// <summary>Opens the list of outfits.</summary>
public sealed class LooksButton : WardrobeButton<CustomizationChestsSliderScreen>
{
    public static RectNode Template() => new LooksButton().Tile("Wardrobe", "wardrobe/dress", "hat");
}
