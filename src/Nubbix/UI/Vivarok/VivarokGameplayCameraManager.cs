/*
 * Supplies the base class with the root navigator, the home's camera and the screen types that
 * cover the home. The base class's Tick uses them to switch the camera off, and on again once
 * VivarokScreen is in front.
 */
using Nubbix.UI.Customization;
using Nubbix.UI.DailyReward;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Fridge;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Melting;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Rewards;
using Nubbix.UI.Shop;
using Nubbix.UI.Tasks;

namespace Nubbix.UI.Vivarok;

/// <summary>Disables the home's camera while another screen covers the home completely.</summary>
public sealed class VivarokGameplayCameraManager(
    [Inject(NavigatorId.RootScreens)] StackNavigator navigator, [Inject(NavigatorId.RootOffers)] StackNavigator offers, [Inject(GameplayCameraInstaller.CameraId)] Camera camera)
    : ScreenGameplayCameraManagerBase<VivarokScreen>(offers)
{
    /// <summary>
    /// Types are matched with IsInstanceOfType, so screens derived from BaseCustomizationScreen
    /// count too. A covering screen that isn't listed doesn't turn the camera off.
    /// </summary>
    protected override IReadOnlyList<Type> ScreensToDeactivateCamera { get; } =
    [
        typeof(FridgeScreen), typeof(MeltingScreen), typeof(PresenterScreen), typeof(LevelUpScreen), typeof(LevelMapScreen), typeof(MiniGamesScreen),
        typeof(BaseCustomizationScreen), typeof(TasksScreen), typeof(ShopScreen), typeof(DailyRewardScreen), typeof(RewardsScreen), typeof(FortuneWheelScreen),
    ];

    protected override StackNavigator MainStackNavigator => navigator;
    protected override Camera Camera => camera;
}
