using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Tells the player that a mini game failed to load.</summary>
public sealed class BrokenGameModal : DefaultModal
{
    public static RectNode Template() =>
        new BrokenGameModal().BuildHeld(Peek.Puzzled, "play/broken", new Vector2(580, 360), hasCross: true, BodyText("play/broken-story", new Vector2(480, 150), -40));
}
