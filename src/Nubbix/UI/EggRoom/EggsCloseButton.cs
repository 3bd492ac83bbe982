using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.EggRoom;

/// <summary>Leaves the egg room. Hidden while an egg is being opened.</summary>
public sealed class EggsCloseButton : BaseEggsRoomButton
{
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject(LeaveEggRoom.ToWardrobe)] private readonly bool _toWardrobe = false;

    protected override bool IsValidState => RoomStateMachine.CurrentState is TakeEggState;

    protected override void HandlePress() => Command.Launch<LeaveEggRoom>(Container, _toWardrobe);

    /// <summary>Shows or hides the button. On the tutorial visit, it also leaves the room automatically once the egg has been opened.</summary>
    protected override void UpdateVisibility(bool isVisible)
    {
        base.UpdateVisibility(isVisible);
        if (isVisible && IsFirstVisit && _tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg))
            HandlePress();
    }
}
