using Nubbix.Game.Services.MiniGames;
using Nubbix.UI.Debug;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>
/// Registers the plank game: Peppy crosses from roof to roof on planks that the player extends. The player can't stop a plank while it is too short; if it grows
/// too long, Peppy falls.
/// </summary>
public static class PlankInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.Plank, "Plank", () => new PlankScene());
        container.AddTexts(("plank/start", "Click to start"), ("plank/okay", "Okay!"), ("plank/cool", "Cool!"), ("plank/perfect", "Perfect!"));
        container.Value(new DebugRow("Plank", ("video", () => Overlay()?.ButtonReward.IsActive = true), ("ruler", () => Overlay()?.ActivateRulerComponent())));

        PlankUI? Overlay() => container.Resolve<Scenes>().Find(nameof(MiniGameType.Plank))?.Container.Resolve<PlankUI>();
    }
}
