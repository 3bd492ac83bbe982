using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Things fly up before the window of an evening hall, and the player cuts them with swipes. All are filled with sweets.</summary>
public static class StuffNinjaInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.StuffNinja, "Stuff ninja", () => new StuffNinjaScene());
        container.AddTexts(
            ("ninja/title", "Slice them all!"), ("ninja/story", "Let nothing fall, and leave the spiky ones alone."), ("ninja/start", "I'm ready"),
            ("ninja/combo", "Combo x{count}!"), ("ninja/ring", "Hit it again!"), ("ninja/hits", "x{count}"));
    }
}
