using Nubbix.Game.MiniGames.EggsRoom;

namespace Nubbix.UI.EggRoom;

/// <summary>Lets the button beside it lead to the egg room.</summary>
public sealed class EggRoomButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandlePress;

    // the screen with the button ends on the way
    private void HandlePress()
    {
        if (_navigator.Current is not EggRoomScreen)
            Container.Root.Resolve<Waits>().Forget(Command.Create<GoToEggRoom>(Container.Root).Execute);
    }
}
