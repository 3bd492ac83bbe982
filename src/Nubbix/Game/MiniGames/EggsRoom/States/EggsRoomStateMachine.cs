using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>
/// Leads through the opening of eggs: take one and press the button, peel off its foil, break the chocolate, open the chest.
/// Until its contents are queued as rewards, the egg stays in the player's stock.
/// </summary>
public sealed class EggsRoomStateMachine(Container container, ITutorialService tutorialService, IInputService inputService)
    : BaseStateMachine<EggsRoomState>, IInitializable, IDisposable
{
    /// <summary>The egg on the stand, from its rise to its chest.</summary>
    public OpenedEgg OpenedEgg { get; set; } = null!;

    protected override Container Container => container;

    public void Initialize()
    {
        inputService.PointerDown.AddListener(HandlePointerDown);
        inputService.PointerMove.AddListener(HandlePointerMove);
        inputService.PointerUp.AddListener(HandlePointerUp);
        SetDefault();
    }

    public void Dispose()
    {
        inputService.PointerDown.RemoveListener(HandlePointerDown);
        inputService.PointerMove.RemoveListener(HandlePointerMove);
        inputService.PointerUp.RemoveListener(HandlePointerUp);
    }

    public override void SetDefault()
    {
        if (tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg))
            SetState(BaseState.GetStateCreator<SpawnEggsState>());
        else
            SetState(BaseState.GetStateCreator<SpawnTutorialEggState>());
    }

    private void HandlePointerDown(InputPointer pointer) => CurrentState?.HandlePointerDown(pointer);
    private void HandlePointerMove(InputPointer pointer) => CurrentState?.HandlePointerMove(pointer);
    private void HandlePointerUp(InputPointer pointer) => CurrentState?.HandlePointerUp(pointer);
}
