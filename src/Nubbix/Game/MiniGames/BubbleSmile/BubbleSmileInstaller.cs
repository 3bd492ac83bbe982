using Nubbix.Game.MiniGames.BubbleSmile.Controls;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Registers the bubble game: groups of one colour pop and give points and time.</summary>
public static class BubbleSmileInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.BubbleSmile, "Bubbles", () => new BubbleSmileScene());
        container.Value(new BubbleGameConfig(Columns: 7, Rows: 10, ControlType.GroupTap));
    }
}
