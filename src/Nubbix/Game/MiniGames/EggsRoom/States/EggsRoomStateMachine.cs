using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>
/// Leads through the opening of eggs: take one and press the button, peel off its foil, break the chocolate, open the chest.
/// Until its contents are queued as rewards, the egg stays in the player's stock.
/// </summary>
public sealed class EggsRoomStateMachine(Container container, ITutorialService tutorialService, IInputService inputService)
    : BaseStateMachine<EggsRoomState>, IInitializable
{
    /// <summary>The egg on the stand, from its rise to its chest.</summary>
    public OpenedEgg OpenedEgg { get; set; } = null!;

    protected override Container Container => container;

    public void Initialize()
    {
        inputService.Listen(
            pointer => CurrentState?.HandlePointerDown(pointer),
            pointer => CurrentState?.HandlePointerMove(pointer),
            pointer => CurrentState?.HandlePointerUp(pointer), container.Lifetime);
        SetDefault();
    }

    public override void SetDefault()
    {
        if (tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg))
            SetState(BaseState.GetStateCreator<SpawnEggsState>());
        else
            SetState(BaseState.GetStateCreator<SpawnTutorialEggState>());
    }
}
