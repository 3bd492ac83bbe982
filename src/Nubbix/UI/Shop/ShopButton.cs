namespace Nubbix.UI.Shop;

/// <summary>Makes the Button on its node open the shop at a section. In the open shop it does nothing.</summary>
public sealed class ShopButton(string section) : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_navigator.Current is not ShopScreen)
            ShopScreen.Open(_navigator, section);
    };
}
