using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.UI.EggRoom;

namespace Nubbix.UI.Shop;

/// <summary>Lets the button beside it lead to the player's eggs; who has none finds one in the shop.</summary>
public sealed class EggsButton : Component
{
    [Inject(Optional = true)] private readonly ILootBoxService? _lootBoxes = null;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    /// <summary>The section of the shop that a player without eggs is sent to.</summary>
    public string Section { get; set; } = RandomEgg.SectionId;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        // an interface without a game has no eggs
        var eggs = _lootBoxes?.GetLootBoxesCount();
        if (eggs == 0)
            ShopScreen.Open(_navigator, Section);
        else if (eggs > 0 && _navigator.Front is not EggRoomScreen)
            Command.Launch<GoToEggRoom>(Container);
    };
}
