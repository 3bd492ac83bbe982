using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.EggRoom;

/// <summary>Skips the remaining steps of opening an egg and gives its rewards.</summary>
public sealed class EggsSkipButton : BaseEggsRoomButton
{
    [Inject] private readonly IAnalyticsService _analyticsService = null!;

    protected override bool IsValidState => RoomStateMachine.CurrentState is EggsRoomSkippableState && !IsFirstVisit;

    protected override void HandlePress()
    {
        (RoomStateMachine.CurrentState as EggsRoomSkippableState)?.Skip();
        _analyticsService.TrackEvent("eggs_skip_button", "pressed");
    }
}
