using Nubbix.UI.Rewards;

namespace Nubbix.UI.LevelMap;

/// <summary>Disables the level map's camera while a screen covers the map completely.</summary>
public sealed class LevelMapGameplayCameraManager(
    [Inject(NavigatorId.RootScreens)] StackNavigator navigator, [Inject(NavigatorId.RootOffers)] StackNavigator offers, Camera camera) : ScreenGameplayCameraManagerBase<LevelMapScreen>(offers)
{
    protected override IReadOnlyList<Type> ScreensToDeactivateCamera { get; } = [typeof(PresenterScreen), typeof(LevelUpScreen)];
    protected override StackNavigator MainStackNavigator => navigator;
    protected override Camera Camera => camera;
}
