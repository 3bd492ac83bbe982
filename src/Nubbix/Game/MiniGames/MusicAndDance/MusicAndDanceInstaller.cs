using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.Audio;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Notes fall through a dance hall, ever faster, and whoever taps them brings friends onto the floor.</summary>
public static class MusicAndDanceInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.MusicAndDance, "Dance", () => new MusicAndDanceScene());
        container.AddSound("mistake", "sounds/signal/missed");
        container.AddSound("newDancer", "sounds/signal/new-friend", pitchSpread: 0);
        for (var step = 1; step <= 5; step++)
            container.AddSound($"success{step}", $"sounds/signal/combo-{step}", pitchSpread: 0);
    }
}
