using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.EggRoom;

/// <summary>Returns to the home screen. Hidden while an egg is being opened.</summary>
public sealed class EggsCloseButton : BaseEggsRoomButton
{
    [Inject] private readonly ITutorialService _tutorialService = null!;

    protected override bool IsValidState => RoomStateMachine.CurrentState is TakeEggState;

    protected override void HandlePress() => Command.Launch<ApplyMainGameState>(Container);

    /// <summary>Shows or hides the button. On the tutorial visit, it also leaves the room automatically once the egg has been opened.</summary>
    protected override void UpdateVisibility(bool isVisible)
    {
        base.UpdateVisibility(isVisible);
        if (isVisible && IsFirstVisit && _tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg))
            HandlePress();
    }
}
