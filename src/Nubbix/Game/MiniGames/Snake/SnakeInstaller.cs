using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Registers the snake game: the player steers a line of friends over a picnic quilt to the gift box that holds the next friend.</summary>
public static class SnakeInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.Snake, "Snake", () => new SnakeScene());
        container.AddTexts(("snake/start", "Click to start"), ("snake/collect", "Find the box!"), ("snake/turn", "Click where to go"));
    }
}
