using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Moves and animates Peppy, the character that crosses the planks.</summary>
public sealed class MainCharacterController : Component
{
    /// <summary>Peppy's offset from the roof's centre in world units, so that the growing plank doesn't cover the character.</summary>
    private const float StandsBack = 1.7f, StandsAside = 1.3f;

    private const float Speed = 14, FallDepth = 30, FallTime = 1.5f, JumpHeight = 10, TurnTime = 1;

    /// <summary>Seconds between the appear sound and Peppy's appearance.</summary>
    private const double SpawnDelay = 0.15;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly PlankAudioManager _audioManager = null!;
    [Inject] private readonly PlankSpawnLevelManager _levels = null!;
    [Inject] private readonly Waits _waits = null!;

    private readonly Friend _friend = new("Peppy");

    /// <summary>The gift box on the first roof, in which Peppy waits for the round to start.</summary>
    private GiftBox? _box = new();

    private TimeScale Pace => Scene.TimeScale;

    /// <summary>Places Peppy on a roof with the appear animation, at the start or after a fall.</summary>
    public async Task Spawn(Vector3 place)
    {
        _tweens.Kill(Node);
        (Node.Position, Node.Rotation) = (WaitingPlace(place, _levels.Direction), Facing(_levels.Direction));
        _audioManager.TryPlay(PlankMusicType.CharacterRespawn);
        _box?.Open();
        _box = null;
        await _waits.Delay(SpawnDelay, Pace);
        Node.IsActive = true;
        await Do("Respawn");
    }

    /// <summary>Walks to the start of the plank and then along it to the destination.</summary>
    public async Task MoveTo(Vector3 plank, Vector3 place)
    {
        _friend.Animator.SetTrigger("Walk");
        _audioManager.TryPlay(PlankMusicType.CharacterMoving);
        foreach (var step in (Vector3[])[plank, place])
            await _tweens.MoveTo(Node, step, Vector3.Distance(Node.Position, step) / Speed).Ease(Ease.Linear).Follow(Pace);
        _audioManager.Stop(PlankMusicType.CharacterMoving);
        _friend.Animator.SetTrigger("Idle");
    }

    public async Task JumpTo(Vector3 place)
    {
        _friend.Animator.SetTrigger("Jump");
        await _tweens.Jump(Node, place, JumpHeight, 1).Follow(Pace);
    }

    /// <summary>Steps aside for the next plank and turns to face its direction.</summary>
    public void Rotate(Vector3 place, Vector3 direction)
    {
        _tweens.To(Node, () => Node.Rotation, Facing(direction), TurnTime, rotation => Node.Rotation = rotation).Ease(Ease.InOutQuad).Follow(Pace);
        _tweens.MoveTo(Node, WaitingPlace(place, direction), TurnTime).Ease(Ease.InOutQuad).Follow(Pace);
    }

    /// <summary>Plays the teetering animation and starts the fall.</summary>
    public async Task Dead()
    {
        await Do("JumpBeforeDead");
        _audioManager.TryPlay(PlankMusicType.CharacterFall);
        _ = _tweens.MoveTo(Node, Node.Position - new Vector3(0, FallDepth, 0), FallTime).Ease(Ease.InQuad).Follow(Pace).OnDone(() => Node.IsActive = false);
    }

    /// <summary>Plays Peppy's jump when a gift box opens.</summary>
    public Task OpenBoxAnimation() => Do("BoxOpenJump");

    protected override void OnWake()
    {
        Node.Add(_friend);
        Node.IsActive = false;
        Scene.Root.Add(new Node("Box", _box!) { Position = WaitingPlace(Vector3.Zero, _levels.Direction), Scale = new Vector3(2.7f), Angles = new Vector3(0, 135, 0) });
    }

    /// <summary>Sets an animator trigger and waits for the length of its clip.</summary>
    private async Task Do(string trigger)
    {
        _friend.Animator.SetTrigger(trigger);
        await _waits.NextFrame();
        await _waits.Delay(_friend.Length, Pace);
    }

    private static Vector3 WaitingPlace(Vector3 place, Vector3 direction) => place - StandsBack * direction + StandsAside * PlankSpawnLevelManager.OtherThan(direction);

    public static Quaternion Facing(Vector3 direction) => Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), 0, 0);
}
