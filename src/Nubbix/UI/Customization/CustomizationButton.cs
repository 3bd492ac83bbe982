namespace Nubbix.UI.Customization;

/// <summary>Opens the wardrobe when the button on the same node is clicked.</summary>
public sealed class CustomizationButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public static RectNode Template() =>
        HomeTile.Template("Wardrobe", "wardrobe/dress", Look.Food, Icon.Template("hat", Color.White, 58), new CustomizationButton());

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_navigator.Front is not BaseCustomizationScreen)
            _navigator.Push<CustomizationChestsSliderScreen>();
    };
}
