using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Audio;
using Nubbix.UI.Debug;

namespace Nubbix.UI.Rewards;

public static class PresentationInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<PresenterScreen>(NavigatorId.RootScreens, PresenterScreen.Template);
        container.AddScreen<PresenterScreen>(NavigatorId.RootOffers, PresenterScreen.Template);
        container.AddScreen<LevelUpScreen>(NavigatorId.RootScreens, LevelUpScreen.Template);
        container.Single<Gifts>();
        container.Single<Toasts>();
        container.Single<PresenterScreenPresenter>();
        container.Value(new DebugRow("Rewards",
            ("premium", () => container.Resolve<IGifts>().Give(new PremiumCustomizationLevelReward { ItemId = "crown_hat" })),
            ("counter", () => container.Resolve<Waits>().Forget(MoveCounter(container.Resolve<Header>().LootBoxAmountPanel.Node)))));
        container.AddSound("levelUp", "sounds/reward/level-up", pitchSpread: 0);
        container.AddSound("completed", "sounds/reward/gift", pitchSpread: 0);
        container.AddSound("rewardFlies", "sounds/reward/sparkle", pitchSpread: 0);
        container.AddSound("boxShakes", "sounds/reward/rattle");
        container.AddSound("boxBursts", "sounds/reward/burst");
        container.AddTexts(
            ("level/up", "Level up!"), ("level/gifts", "Get gifts!"),
            ("reward/yummy", "Yummy!"), ("reward/splash", "Splash!"), ("reward/great", "Hooray!"), ("reward/box", "What's inside?"),
            ("reward/open", "Open it!"), ("reward/tapBox", "Click the box!"), ("reward/try", "Try it on"), ("reward/watch", "Watch"),
            ("reward/foods", "{count} treats"), ("reward/soaps", "{count} soaps"), ("reward/eggs", "{count} eggs"), ("reward/several", "{name}{count:choose(1):| × {}}"),
            ("reward/tools", "{name} × {count}"),
            ("reward/instead", "One is enough! {amount} × {name} instead"), ("reward/game", "New game: {name}"),
            ("reward/substance", "{name} in jelly"), ("reward/substances", "{count} treats in jelly"),
            ("reward/experience", "+{amount} experience"), ("reward/task-experience", "+{amount} for finished tasks"), ("reward/garden-energy", "+{amount} garden energy"),
            ("tool/seeds", "Seeds"), ("tool/fertilizer", "Fertilizer"), ("tool/wateringcan", "Watering can"), ("tool/shovel", "Shovel"));
    }

    private static async Task MoveCounter(Node panel)
    {
        var mover = panel.Get<AnimatedMover>() ?? panel.Add(new AnimatedMover());
        await mover.MoveAnimated(mover.Rect.AnchoredPosition - new Vector2(0, 200));
        await mover.ReturnToInitialPosition();
    }
}
