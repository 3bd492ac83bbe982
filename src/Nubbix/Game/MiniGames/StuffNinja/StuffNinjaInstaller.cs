using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Registers the slicing game: items filled with sweets fly up, and the player slices them with swipes.</summary>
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
