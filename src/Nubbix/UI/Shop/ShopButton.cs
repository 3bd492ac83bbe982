namespace Nubbix.UI.Shop;

/// <summary>Lets the button beside it lead to the shop, and there to a section.</summary>
public sealed class ShopButton(string section) : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => ShopScreen.Open(_navigator, section);
}
