namespace Nubbix.UI.Shop;

/// <summary>Makes the Button on its node open the shop at a section.</summary>
public sealed class ShopButton(string section) : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => ShopScreen.Open(_navigator, section);
}
