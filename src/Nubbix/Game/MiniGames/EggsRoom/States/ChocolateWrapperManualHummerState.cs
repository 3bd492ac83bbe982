using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Services.Input;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>
/// Another way through the chocolate: the player leads the hammer himself, which breaks off the pieces under his finger. The egg turns
/// while he holds it at a side, and when nearly half of the pieces are gone, the others fall by themselves.
/// </summary>
public sealed class ChocolateWrapperManualHummerState(
    EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, EggRoomFSMAnalyticsManager analytics, EggRoomAudioConfig sounds, IRemoteConfigService remoteConfig,
    Tweens tweens, Clock clock, Waits scene) : EggsRoomSkippableState(eggsRoomStateMachine, scene)
{
    private const float WIN_PROGRESS = 0.55f;

    /// <summary>In screen units.</summary>
    private const float Reach = 110;

    /// <summary>The remote speed is meant for each of so many frames.</summary>
    private const float FramesPerSecond = 60;

    private readonly OpenedEgg _openedEgg = eggsRoomStateMachine.OpenedEgg;
    private readonly int _segmentsCount = eggsRoomStateMachine.OpenedEgg.Chocolate.Sum(group => group.Segments.Count);
    private readonly float _rotationSpeed = (float)remoteConfig.GetValue("eggRotationSpeed").DoubleValue;
    private Vector2? _finger;
    private bool _isStriking;

    public override (Vector2 From, Vector2 To)? Hint => _isStriking ? null : (_openedEgg.OnScreen, _openedEgg.OnScreen + new Vector2(Reach, 0));

    public override void Enter()
    {
        _openedEgg.Chest.Node.IsActive = true;
        stage.Hammer.TakeUp();
    }

    public override void Exit()
    {
        base.Exit();
        stage.Hammer.PutDown();
    }

    public override void HandlePointerDown(InputPointer pointer)
    {
        analytics.TrackEvent("chocolate_breaking_start", _openedEgg.LootBoxType);
        _finger = pointer.Position;
    }

    public override void HandlePointerMove(InputPointer pointer)
    {
        if (_finger is not null)
            _finger = pointer.Position;
    }

    public override void HandlePointerUp(InputPointer pointer)
    {
        if (_finger is null)
            return;
        analytics.TrackEvent("chocolate_breaking_end", _openedEgg.LootBoxType);
        _finger = null;
    }

    public override void Update()
    {
        if (_finger is not { } finger)
            return;
        var side = finger.X / Camera.Screen.X * 2 - 1;
        var turn = float.DegreesToRadians(side * _rotationSpeed * FramesPerSecond * clock.Delta);
        _openedEgg.Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
        if (!_isStriking && Under(finger).Any())
            Waits.Forget(() => Strike(finger));
    }

    private async Task Strike(Vector2 place)
    {
        _isStriking = true;
        await Waits.Await(stage.Hammer.Punch(ToWorld(place - _openedEgg.OnScreen)));
        foreach (var (group, segment) in Under(place).ToArray())
            group.RemoveSegment(segment, tweens);
        sounds.Hammer.Play();
        stage.Camera.Shake();
        stage.Pet.Cheer();
        _isStriking = false;
        if (_openedEgg.Chocolate.Sum(group => group.Segments.Count) < WIN_PROGRESS * _segmentsCount)
            Complete();
    }

    private void Complete()
    {
        analytics.TrackEvent("chocolate_breaking_completed", _openedEgg.LootBoxType);
        foreach (var group in _openedEgg.Chocolate)
            group.UnlockSegments(tweens);
        EggsRoomStateMachine.SetState(GetChestState.GetStateCreator(skip: false));
    }

    /// <summary>What is left at this place of the side that the player sees.</summary>
    private IEnumerable<(ChocolateSegmentsGroup Group, Node Segment)> Under(Vector2 place) =>
        from chocolate in _openedEgg.Chocolate
        from segment in chocolate.Segments
        where segment.WorldPosition.Z >= _openedEgg.Node.WorldPosition.Z && Vector2.Distance(stage.Camera.Camera.ToScreen(segment.WorldPosition), place) < Reach
        select (chocolate, segment);

    /// <summary>A way on the screen, as it is in the room at the egg's distance.</summary>
    private Vector3 ToWorld(Vector2 way)
    {
        var (camera, egg) = (stage.Camera.Camera, _openedEgg.Node.WorldPosition);
        var unit = Vector2.Distance(camera.ToScreen(egg), camera.ToScreen(egg + Vector3.UnitY));
        return new Vector3(-way.X, way.Y, 0) / unit;
    }
}
