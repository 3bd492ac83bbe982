using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Shows the tutorial hand whenever a tap is due, until the first plank has landed. That plank stops by itself at the perfect length.</summary>
public sealed class PlankTutorialManager(HelpingHand hand, StrapController straps, PlankProgressManager progress) : IInitializable
{
    private static readonly Vector2 Place = new(360, 250);

    private bool IsTapDue => progress.BuildingCounter == 0 && straps.Instance is not { Size: > 0, HasStopped: false };

    public void Initialize() => hand.Tap(() => IsTapDue ? Place : null);
}
