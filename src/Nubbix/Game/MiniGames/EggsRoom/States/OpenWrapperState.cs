using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Services.Input;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Foil step: the player pulls down the front half, then the egg turns around for the back half.</summary>
public sealed class OpenWrapperState(
    EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, EggRoomFSMAnalyticsManager analytics, EggRoomAudioConfig sounds,
    IRemoteConfigService remoteConfig, Tweens tweens, Clock clock, Waits scene) : EggsRoomSkippableState(eggsRoomStateMachine, scene)
{
    /// <summary>Drag distance in UI units for a peeling progress of 1. The foil comes off sooner, when the progress reaches FoilSide.Off.</summary>
    private const float FullDragDistance = 504;

    private const float TurnTime = 1;

    private static readonly (Vector2, Vector2) Pull = (new(360, 880), new(360, 500));

    private readonly OpenedEgg _openedEgg = eggsRoomStateMachine.OpenedEgg;
    private readonly float _minimumInteractionProgress = (float)remoteConfig.GetValue("eggMinimumInteractionProgress").DoubleValue;
    private int _side;
    private float _progress;

    /// <summary>Peeling progress that the pointer has pulled since the last frame. Unlike _progress it isn't clamped.</summary>
    private float _lastDelta;

    private float _interactionStartProgress;
    private float _singleInteractionDelta;
    private Tween? _tween;
    private bool _isPointerDown;
    private bool _isAnimated;

    public override (Vector2 From, Vector2 To)? Hint => _isAnimated ? null : Pull;

    public override void Enter()
    {
        sounds.Foil.Volume = 0;
        sounds.Foil.Play();
    }

    public override void Exit()
    {
        base.Exit();
        tweens.Kill(this);
        sounds.Foil.Stop();
    }

    public override void Update()
    {
        // the rustle's volume follows the speed of the pull, and is full while the pull is finished automatically
        sounds.Foil.Volume = _isAnimated ? 0 : _tween is { IsRunning: true } ? 1 : Math.Clamp(MathF.Abs(_lastDelta) * 2 / Math.Max(clock.Delta, 0.001f), 0, 1);
        _lastDelta = 0;
        if (_isAnimated)
            return;
        _openedEgg.Foil[_side].Progress = _progress;
        if (_progress >= FoilSide.Off)
            Waits.Forget(ChangeSide);
    }

    public override void HandlePointerDown(InputPointer pointer)
    {
        if (_isAnimated)
            return;
        tweens.Kill(this);
        (_isPointerDown, _interactionStartProgress, _singleInteractionDelta) = (true, _progress, 0);
    }

    public override void HandlePointerMove(InputPointer pointer)
    {
        if (!_isPointerDown || _isAnimated)
            return;
        var pulled = -pointer.Delta.Y / FullDragDistance;
        _progress = Math.Clamp(_progress + pulled, 0, 1);
        _lastDelta += pulled;
        _singleInteractionDelta += pulled;
    }

    /// <summary>
    /// On release, finishes a short downward pull automatically, so that it peels a minimum amount. A release while the egg turns is ignored, so that the player may
    /// press again before it has turned.
    /// </summary>
    public override void HandlePointerUp(InputPointer pointer)
    {
        if (!_isPointerDown || _isAnimated)
            return;
        if (_singleInteractionDelta >= 0 && _singleInteractionDelta < _minimumInteractionProgress)
            _tween = tweens.To(this, _progress, Math.Min(1, _interactionStartProgress + _minimumInteractionProgress), 0.5f, progress => _progress = progress);
        _isPointerDown = false;
    }

    /// <summary>Removes the peeled half. A pointer that is still down when the egg has turned goes on with the other half.</summary>
    private async Task ChangeSide()
    {
        tweens.Kill(this);
        // a pointer that is still down pulls the other half from its start. Its pull counts as a whole, so that its release alone doesn't move that half
        _progress = _interactionStartProgress = 0;
        _isAnimated = true;
        analytics.TrackEvent("wrapper_side_unpacked", _openedEgg.LootBoxType, new() { ["side_index"] = _side });
        _openedEgg.Foil[_side].TearOff(tweens);
        stage.Pet.Cheer();
        if (_side == 0)
        {
            await Waits.Await(_openedEgg.Face(180, TurnTime));
            (_side, _isAnimated) = (1, false);
            return;
        }
        analytics.TrackEvent("wrapper_unpack_completed", _openedEgg.LootBoxType);
        EggsRoomStateMachine.SetState(BaseState.GetStateCreator<ChocolateWrapperState>());
    }
}
