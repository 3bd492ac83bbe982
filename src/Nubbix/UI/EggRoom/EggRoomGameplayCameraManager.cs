using Nubbix.UI.Customization;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.EggRoom;

/// <summary>Disables the egg room's camera while a screen covers it completely.</summary>
public sealed class EggRoomGameplayCameraManager(
    [Inject(NavigatorId.RootScreens)] StackNavigator navigator, [Inject(NavigatorId.RootOffers)] StackNavigator offers, Camera camera) : ScreenGameplayCameraManagerBase<EggRoomScreen>(offers)
{
    protected override IReadOnlyList<Type> ScreensToDeactivateCamera { get; } = [typeof(PresenterScreen), typeof(LevelUpScreen), typeof(LevelMapScreen), typeof(BaseCustomizationScreen)];
    protected override StackNavigator MainStackNavigator => navigator;
    protected override Camera Camera => camera;
}
