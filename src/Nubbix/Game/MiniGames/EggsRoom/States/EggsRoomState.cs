using System.Numerics;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Base of the steps of opening an egg.</summary>
public abstract class EggsRoomState(Waits scene) : BaseState
{
    /// <summary>The drag that the tutorial hand shows, in screen positions. Equal positions mean a tap, and null means no hint.</summary>
    public virtual (Vector2 From, Vector2 To)? Hint => null;

    /// <summary>Provides delays and other waits that are cancelled when this state exits, so that its coroutines don't continue in the next state.</summary>
    protected Waits Waits { get; } = scene.ForPart();

    public virtual void HandlePointerDown(InputPointer pointer) { }
    public virtual void HandlePointerMove(InputPointer pointer) { }
    public virtual void HandlePointerUp(InputPointer pointer) { }

    public override void Exit() => Waits.Owner.End();
}

/// <summary>A step that the player can skip to get the rewards at once.</summary>
public abstract class EggsRoomSkippableState(EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    protected EggsRoomStateMachine EggsRoomStateMachine => eggsRoomStateMachine;

    public void Skip() => eggsRoomStateMachine.SetState(GetChestState.GetStateCreator(skip: true));
}
