/*
 * Registers the toast, sound, texts and debug row of the presents in a container, then subscribes
 * to PropertyFilledSignal to have the toast shown when a need is filled.
 */
using Nubbix.Game.Services.Presents;
using Nubbix.Game.Services.PropertyFillReward;
using Nubbix.Services.Audio;
using Nubbix.UI.Debug;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Presents;

/// <summary>Installs the home scene's presents: the toast for filled needs, and a debug button for the present at the side.</summary>
public static class PresentsInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<GameNotificationPropertyFilledScreen>(NavigatorId.RootGameNotifications, GameNotificationPropertyFilledScreen.Template);
        container.Value(new DebugRow("Presents", ("at the side", () => container.Resolve<PresentService>().EndRest())) { IsPinned = true });
        container.AddSound("balloonPop", "sounds/reward/pop");
        // For a count of 1 the title reads "Fill 1 more need for an egg", for 3 it says "needs".
        container.AddTexts(("full/title", "Fill {count} more {count:plural:need|needs} for an egg"), ("full/mean", "Well-being {percent}/100"));
        // The signal goes into the toast's scope because its Template resolves it there.
        container.Resolve<SignalBus>().Subscribe<PropertyFilledSignal>(filled => container.Resolve<Toasts>().Show<GameNotificationPropertyFilledScreen>(
            scope => scope.Value(filled), () => container.Resolve<IPropertyFillRewardService>().IsUnderWay));
    }
}
