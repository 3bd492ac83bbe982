using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.EggRoom;

namespace Nubbix.UI.Shop;

/// <summary>Makes the Button on its node open the egg room, or the shop if the player has no eggs. In the open shop it then does nothing.</summary>
public sealed class EggsButton : Component
{
    [Inject(Optional = true)] private readonly ILootBoxService? _lootBoxes = null;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    /// <summary>The shop section to open if the player has no eggs.</summary>
    public string Section { get; set; } = RandomEgg.SectionId;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        // null if the UI runs without the game's services
        var eggs = _lootBoxes?.GetLootBoxesCount();
        if (eggs == 0 && _navigator.Current is not ShopScreen)
            ShopScreen.Open(_navigator, Section);
        else if (eggs > 0 && _navigator.Front is not EggRoomScreen)
            Command.Launch<GoToEggRoom>(Container);
    };
}
