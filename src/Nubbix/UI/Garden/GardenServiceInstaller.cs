using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.UI.Debug;

namespace Nubbix.UI.Garden;

public static class GardenServiceInstaller
{
    public static void Install(Container container)
    {
        container.Resolve<Scenes>().Register(GardenScene.Name, () => new GardenScene());
        container.AddScreen<GardenScreen>(NavigatorId.RootScreens, GardenScreen.Template);
        container.AddScreen<GardenMovesModal>(NavigatorId.RootModals, GardenMovesModal.Template);
        container.Value(new DebugRow("Garden", ("moves", () => container.Resolve<Waits>().Forget(OfferMoves(container))), ("way out", () => ShowCloseButtonHint(container))));
        container.AddTexts(("home/garden", "Garden"), ("garden/moves", "Keep gardening?"), ("garden/moves-story", "Watch a video for {count} more moves in your garden."));
    }

    private static async Task OfferMoves(Container container)
    {
        var modal = container.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<GardenMovesModal>(GardenMovesModal.GetContextDecorator("debug"));
        if (await modal.GetUserInputResult())
            await container.Resolve<IGifts>().Give(new GardenActionReward { Amount = modal.Moves });
    }

    private static void ShowCloseButtonHint(Container container)
    {
        if (container.Resolve<Scenes>().Find(GardenScene.Name) is { } garden)
            garden.Container.Create<GardenScreenTutorialManager>(garden.Root.Add(HelpingHand.Template()).Get<HelpingHand>()!).Initialize();
    }
}
