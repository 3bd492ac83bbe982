using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>
/// State machine for opening an egg: take one and press the button, peel the foil, break the chocolate, open the chest. The egg stays in the player's inventory
/// until its contents are queued as rewards.
/// </summary>
public sealed class EggsRoomStateMachine(Container container, ITutorialService tutorialService, IInputService inputService)
    : BaseStateMachine<EggsRoomState>, IInitializable
{
    /// <summary>The large egg on the stand, valid from when it rises until its chest is opened.</summary>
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
