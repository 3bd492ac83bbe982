using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Services.Input;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>
/// Alternative chocolate step: the hammer follows the pointer and breaks off the pieces under it, and strikes once more on release. Holding the pointer to one side
/// turns the egg. When nearly half of the pieces are gone, the rest fall off.
/// </summary>
public sealed class ChocolateWrapperManualHummerState(
    EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, EggRoomFSMAnalyticsManager analytics, EggRoomAudioConfig sounds, IRemoteConfigService remoteConfig,
    Tweens tweens, Clock clock, Waits scene) : EggsRoomSkippableState(eggsRoomStateMachine, scene)
{
    private const float WIN_PROGRESS = 0.55f;

    /// <summary>During a drag the hammer aims this many world units above the pointer.</summary>
    private const float Y_OFFSET = 0.75f;

    /// <summary>After a release, the egg keeps turning by the angle that ReleaseTurnSeconds of dragging would give. That turn takes ReleaseTurnTime seconds.</summary>
    private const float ReleaseTurnSeconds = 0.35f, ReleaseTurnTime = 0.2f;

    /// <summary>Seconds in which the hammer reaches the pointer's last position after a release.</summary>
    private const float ReleaseMoveTime = 0.3f;

    /// <summary>The hammer's hit radius and the egg's radius, in world units.</summary>
    private const float Reach = 1.45f, EggRadius = 2.9f;

    /// <summary>The configured rotation speed is in degrees per frame at this frame rate.</summary>
    private const float FramesPerSecond = 60;

    private readonly OpenedEgg _openedEgg = eggsRoomStateMachine.OpenedEgg;
    private readonly int _segmentsCount = eggsRoomStateMachine.OpenedEgg.Chocolate.Sum(group => group.Segments.Count);
    private readonly float _rotationSpeed = (float)remoteConfig.GetValue("eggRotationSpeed").DoubleValue;
    private Vector2? _finger;

    /// <summary>Ends at the next press or release, which interrupts a swing.</summary>
    private Waits _press = scene.ForPart();
    private bool _isReady;
    private bool _isStriking;

    public override (Vector2 From, Vector2 To)? Hint => _isReady && !_isStriking ? (_openedEgg.OnScreen, _openedEgg.OnScreen) : null;

    /// <summary>The size of one world unit at the egg's distance, in UI units.</summary>
    private float Unit => Vector2.Distance(stage.Camera.Camera.ToScreen(_openedEgg.Node.WorldPosition), stage.Camera.Camera.ToScreen(_openedEgg.Node.WorldPosition + Vector3.UnitY));

    public override void Enter()
    {
        _openedEgg.Chest.Node.IsActive = true;
        stage.Hammer.TakeUp();
        Waits.Forget(async () =>
        {
            await Waits.Delay(0.2f);
            _isReady = true;
        });
    }

    public override void Exit()
    {
        base.Exit();
        stage.Hammer.PutDown();
    }

    public override void HandlePointerDown(InputPointer pointer)
    {
        if (!_isReady)
            return;
        analytics.TrackEvent("chocolate_breaking_start", _openedEgg.LootBoxType);
        Interrupt();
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
        Interrupt();
        Waits.Forget(Release(pointer.Position));
    }

    public override void Update()
    {
        if (_finger is not { } finger || TryComplete())
            return;
        Turn(Degrees(finger, clock.Delta));
        stage.Hammer.Follow(OffsetFromEgg(finger + new Vector2(0, Y_OFFSET * Unit)));
        Waits.Forget(TryStrike);
    }

    private void Interrupt()
    {
        _press.Owner.End();
        _press = Waits.ForPart();
    }

    /// <summary>Turns the egg, brings the hammer to the pointer's last position and strikes once more. A new press interrupts that.</summary>
    private async Task Release(Vector2 place)
    {
        var (press, turned) = (_press, 0f);
        _ = tweens.To(press.Owner, 0, Degrees(place, ReleaseTurnSeconds), ReleaseTurnTime, degrees =>
        {
            Turn(degrees - turned);
            turned = degrees;
        });
        await press.Await(stage.Hammer.MoveBeside(OffsetFromEgg(place), ReleaseMoveTime));
        await TryStrike();
        if (!press.Owner.IsEnded && !TryComplete())
            stage.Hammer.TakeUp();
    }

    private float Degrees(Vector2 finger, float seconds) => (finger.X / Camera.Screen.X * 2 - 1) * _rotationSpeed * FramesPerSecond * seconds;

    private void Turn(float degrees) => _openedEgg.Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees));

    /// <summary>Strikes if the hammer is in front of chocolate, and breaks off the pieces that it hits. It waits until no broken piece is in its way.</summary>
    private async Task TryStrike()
    {
        if (_isStriking || !SegmentsAtHammer().Any() || _openedEgg.Chocolate.SelectMany(chocolate => chocolate.Broken).Any(IsAtHammer))
            return;
        _isStriking = true;
        try
        {
            await stage.Hammer.PunchAnimation(_press);
            foreach (var (group, segment) in SegmentsAtHammer().ToArray())
                group.RemoveSegment(segment, tweens);
            stage.Camera.Shake();
            stage.Pet.Cheer();
        }
        finally
        {
            await Waits.Await(stage.Hammer.SwingBack());
            _isStriking = false;
        }
        sounds.Hammer.Play();
    }

    /// <summary>Breaks off the rest and goes on to the chest, if nearly half of the pieces are gone.</summary>
    private bool TryComplete()
    {
        if (_openedEgg.Chocolate.Sum(group => group.Segments.Count) >= WIN_PROGRESS * _segmentsCount)
            return false;
        analytics.TrackEvent("chocolate_breaking_completed", _openedEgg.LootBoxType);
        sounds.Hammer.Play();
        foreach (var group in _openedEgg.Chocolate)
            group.UnlockSegments(tweens);
        EggsRoomStateMachine.SetState(GetChestState.GetStateCreator(skip: false));
        return true;
    }

    private IEnumerable<(ChocolateSegmentsGroup Group, Node Segment)> SegmentsAtHammer() =>
        from chocolate in _openedEgg.Chocolate
        from segment in chocolate.Segments
        where IsAtHammer(segment)
        select (chocolate, segment);

    /// <summary>Returns whether a piece is in front of the egg's middle and within the hammer's reach.</summary>
    private bool IsAtHammer(Node segment)
    {
        var offset = segment.WorldPosition - _openedEgg.Node.WorldPosition;
        return offset.Z >= 0 && ((offset - stage.Hammer.Beside) with { Z = 0 }).Length() < Reach;
    }

    /// <summary>Converts a screen position to a world offset from the egg's centre, clamped to the egg's radius.</summary>
    private Vector3 OffsetFromEgg(Vector2 place)
    {
        var way = (place - _openedEgg.OnScreen) / Unit;
        way *= EggRadius / Math.Max(EggRadius, way.Length());
        return new Vector3(-way.X, way.Y, 0);
    }
}
