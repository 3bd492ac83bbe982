using Nubbix.Game.MiniGames.EggsRoom;

namespace Nubbix.UI.EggRoom;

/// <summary>Lets the button beside it lead to the egg room.</summary>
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
