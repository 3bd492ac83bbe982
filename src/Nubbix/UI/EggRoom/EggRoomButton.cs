using Nubbix.Game.MiniGames.EggsRoom;

namespace Nubbix.UI.EggRoom;

/// <summary>Opens the egg room when the Button on the same node is clicked.</summary>
public sealed class EggRoomButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandlePress;

    private void HandlePress()
    {
        if (_navigator.Front is not EggRoomScreen)
            Command.Launch<GoToEggRoom>(Container);
    }
}
