using System.Numerics;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Garden;

/// <summary>Points the tutorial hand at the close button after a set number of garden actions.</summary>
public sealed class GardenScreenTutorialManager(HelpingHand hand, GardenGamePlayManager garden, Header header, IRemoteConfigService remoteConfig) : IInitializable
{
    /// <summary>Moves the fingertip to the button's lower edge, because the header is drawn over the hand. In UI units.</summary>
    private static readonly Vector2 FingerOffset = new(0, -36);

    private long _interactionsLeft = remoteConfig.GetValue("gardenCloseButtonTutorialInteractions").LongValue;

    public void Initialize() => garden.Interacted += (_, _) =>
    {
        if (--_interactionsLeft == 0)
            hand.Tap(() => header.CloseButton.Rect.MiddleOnScreen + FingerOffset);
    };
}
