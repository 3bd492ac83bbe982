using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Chocolate step: while the pointer is down, the hammer strikes, and after each blow the egg turns to bring the next pieces under the hammer.</summary>
public sealed class ChocolateWrapperState(
    EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, EggRoomFSMAnalyticsManager analytics, EggRoomAudioConfig sounds, Tweens tweens, Waits scene)
    : EggsRoomSkippableState(eggsRoomStateMachine, scene)
{
    private const float TurnTime = 0.5f;

    private readonly OpenedEgg _openedEgg = eggsRoomStateMachine.OpenedEgg;
    private bool _isBreaking;
    private bool _isAnimated = true;

    public override (Vector2 From, Vector2 To)? Hint => _isAnimated ? null : (_openedEgg.OnScreen, _openedEgg.OnScreen);

    private ChocolateSegmentsGroup? Target => _openedEgg.Chocolate.FirstOrDefault(group => !group.IsUnlocked);

    public override void Enter()
    {
        _openedEgg.Chest.Node.IsActive = true;
        stage.Hammer.TakeUp();
        Waits.Forget(Begin);
    }

    public override void Exit()
    {
        base.Exit();
        stage.Hammer.PutDown();
    }

    /// <summary>Starts the hammer. Ignored while it works or the egg turns.</summary>
    public override void HandlePointerDown(InputPointer pointer)
    {
        if (!_isAnimated)
            Waits.Forget(Break);
    }

    public override void HandlePointerUp(InputPointer pointer)
    {
        if (!_isBreaking)
            return;
        _isBreaking = false;
        analytics.TrackEvent("chocolate_breaking_end", _openedEgg.LootBoxType);
    }

    private async Task Begin()
    {
        await Waits.Delay(0.2f);
        await ShowTarget();
        _isAnimated = false;
    }

    private async Task Break()
    {
        (_isAnimated, _isBreaking) = (true, true);
        analytics.TrackEvent("chocolate_breaking_start", _openedEgg.LootBoxType);
        while (_isBreaking)
        {
            await Waits.Await(stage.Hammer.Punch());
            Target!.UnlockSegments(tweens);
            sounds.Hammer.Play();
            stage.Camera.Shake();
            stage.Pet.Cheer();
            await Waits.Await(stage.Hammer.SwingBack());
            if (Target is null)
            {
                analytics.TrackEvent("chocolate_breaking_completed", _openedEgg.LootBoxType);
                EggsRoomStateMachine.SetState(GetChestState.GetStateCreator(skip: false));
                return;
            }
            if (!_isBreaking)
                stage.Hammer.TakeUp();
            await ShowTarget();
        }
        stage.Hammer.TakeUp();
        _isAnimated = false;
    }

    private Task ShowTarget() => Waits.Await(_openedEgg.Face(Target!.Yaw, TurnTime));
}
