using Nubbix.Game.Services.Presents;
using Nubbix.Game.Services.PropertyFillReward;
using Nubbix.Services.Audio;
using Nubbix.UI.Debug;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Presents;

/// <summary>Installs the home scene's presents: the balloon's cooldown, the toast for filled needs, and their debug buttons.</summary>
public static class PresentsInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<GameNotificationPropertyFilledScreen>(NavigatorId.RootGameNotifications, GameNotificationPropertyFilledScreen.Template);
        container.Single<BalloonCooldown>();
        container.Value(new DebugRow("Presents", ("balloon", () => container.Resolve<BalloonCooldown>().End()), ("at the side", () => container.Resolve<PresentService>().EndRest())) { IsPinned = true });
        container.AddSound("balloonPop", "sounds/reward/pop");
        container.AddTexts(("full/title", "Fill {count} more {count:plural:need|needs} for an egg"), ("full/mean", "Well-being {percent}/100"));
        container.Resolve<SignalBus>().Subscribe<PropertyFilledSignal>(filled => container.Resolve<Toasts>().Show<GameNotificationPropertyFilledScreen>(
            scope => scope.Value(filled), () => container.Resolve<IPropertyFillRewardService>().IsUnderWay));
    }
}
