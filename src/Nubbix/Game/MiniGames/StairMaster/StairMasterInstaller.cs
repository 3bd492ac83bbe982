using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Registers the stair game: the pet hops up stairs, collects stars, avoids obstacles and finds friends.</summary>
public static class StairMasterInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.StairMaster, "Stairs", () => new StairMasterScene());
        container.AddTexts(("stairs/start", "Click to start"));
    }
}
