using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>The pet hops up iced stairs: from star to star, round what others left lying about, and to the next friend.</summary>
public static class StairMasterInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.StairMaster, "Stairs", () => new StairMasterScene());
        container.AddTexts(("stairs/start", "Tap to start"));
    }
}
