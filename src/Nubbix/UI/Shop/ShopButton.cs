using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Shop;

/// <summary>Lets the button beside it lead to the shop, and there to a section.</summary>
public sealed class ShopButton(string section = "") : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public static RectNode SideTemplate() =>
        SidePanelNavButton.Template("Shop", "home/shop", new RectNode("Stall", new Image { Picture = "pictures/shop/bell", KeepsAspect = true }).Sized(62, 46), new ShopButton());

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => ShopScreen.Open(_navigator, section);
}
