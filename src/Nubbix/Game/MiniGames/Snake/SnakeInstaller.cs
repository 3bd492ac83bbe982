using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The player leads a row of friends over a picnic quilt to the next one, who sleeps in a box. The longer the row, the more it is in its own way.</summary>
public static class SnakeInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.Snake, "Snake", () => new SnakeScene());
        container.AddTexts(("snake/start", "Tap to start"), ("snake/collect", "Find the box!"), ("snake/turn", "Tap where to go"));
    }
}
