/*
 * Gives the base class what it needs to manage the garden's camera: the camera itself, the main
 * and offers navigators, and the three screen types that count as covering the garden.
 */
using Nubbix.UI.LevelMap;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Garden;

/// <summary>Disables the garden's camera while a screen covers it completely.</summary>
public sealed class GardenGameplayCameraManager(
    [Inject(NavigatorId.RootScreens)] StackNavigator navigator, [Inject(NavigatorId.RootOffers)] StackNavigator offers, Camera camera) : ScreenGameplayCameraManagerBase<GardenScreen>(offers)
{
    protected override IReadOnlyList<Type> ScreensToDeactivateCamera { get; } = [typeof(PresenterScreen), typeof(LevelUpScreen), typeof(LevelMapScreen)];
    protected override StackNavigator MainStackNavigator => navigator;
    protected override Camera Camera => camera;
}
