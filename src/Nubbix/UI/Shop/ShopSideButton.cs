using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Shop;

/// <summary>The shop's entry in the side panel. It opens the shop at the egg card if the player has no eggs.</summary>
public sealed class ShopSideButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;
    [Inject] private readonly ILootBoxService _lootBoxes = null!;

    public static RectNode Template() =>
        SidePanelNavButton.Template("Shop", "home/shop", new RectNode("Stall", new Image { Picture = "pictures/shop/bell", KeepsAspect = true }).Sized(62, 46), new ShopSideButton());

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => ShopScreen.Open(_navigator, _lootBoxes.GetLootBoxesCount() > 0 ? "Money" : RandomEgg.SectionId);
}
