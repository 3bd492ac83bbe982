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
    private bool _isPointerDown;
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

    public override void HandlePointerDown(InputPointer pointer)
    {
        _isPointerDown = true;
        if (!_isAnimated)
            Waits.Forget(Break);
    }

    public override void HandlePointerUp(InputPointer pointer) => _isPointerDown = false;

    private async Task Begin()
    {
        await ShowTarget();
        _isAnimated = false;
        // the player may have pressed while the egg was turning
        if (_isPointerDown)
            await Break();
    }

    private async Task Break()
    {
        _isAnimated = true;
        analytics.TrackEvent("chocolate_breaking_start", _openedEgg.LootBoxType);
        while (_isPointerDown && Target is { } group)
        {
            await Waits.Await(stage.Hammer.Punch());
            group.UnlockSegments(tweens);
            sounds.Hammer.Play();
            stage.Camera.Shake();
            stage.Pet.Cheer();
            if (Target is not null)
                await ShowTarget();
        }
        if (!_isPointerDown)
            analytics.TrackEvent("chocolate_breaking_end", _openedEgg.LootBoxType);
        if (Target is not null)
        {
            stage.Hammer.TakeUp();
            _isAnimated = false;
            return;
        }
        analytics.TrackEvent("chocolate_breaking_completed", _openedEgg.LootBoxType);
        EggsRoomStateMachine.SetState(GetChestState.GetStateCreator(skip: false));
    }

    private Task ShowTarget() => Waits.Await(_openedEgg.Face(Target!.Yaw, TurnTime));
}
