using System.Numerics;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>One step on the way from an egg on the floor to what is inside.</summary>
public abstract class EggsRoomState(Waits scene) : BaseState
{
    /// <summary>What the player is to do now: from one place of the screen to another.</summary>
    public virtual (Vector2 From, Vector2 To)? Hint => null;

    /// <summary>They end with the state: what it began doesn't go on behind the next one's back.</summary>
    protected Waits Waits { get; } = scene.ForPart();

    public virtual void HandlePointerDown(InputPointer pointer) { }
    public virtual void HandlePointerMove(InputPointer pointer) { }
    public virtual void HandlePointerUp(InputPointer pointer) { }

    public override void Exit() => Waits.Owner.End();
}

/// <summary>A step that an impatient player may leave out.</summary>
public abstract class EggsRoomSkippableState(EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    protected EggsRoomStateMachine EggsRoomStateMachine => eggsRoomStateMachine;

    public void Skip() => eggsRoomStateMachine.SetState(GetChestState.GetStateCreator(skip: true));
}
