using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The hammer that breaks an egg's chocolate shell. It leans beside the egg's stand until it is needed, and swings in the direction in which the camera looks.</summary>
public sealed class Hammer(Model model) : Component
{
    private const float SwingTime = 0.15f;

    /// <summary>Interpolation rate per second when the hammer follows the pointer.</summary>
    private const float FollowSpeed = 5;
    private const float WindUp = -65, Rest = -20;

    private static readonly Pose Floor = new(new(-3.3f, 0.1f, 1.4f), new(0, 30, 8));
    private static readonly Pose Ready = new(new(-3.1f, 1.9f, 4), new(0, 200, 8));

    /// <summary>Pose at impact. The grip is at the lower right, so that the head hits the egg's front and the player sees both.</summary>
    private static readonly Pose Strike = new(new(-2.35f, 3.4f, 3.85f), new(0, 180, 40));

    [Inject] private readonly Tweens _tweens = null!;

    private readonly Node _grip = model.Build("Grip");

    private readonly record struct Pose(Vector3 Place, Vector3 Angles);

    /// <summary>The current offset from the strike pose, in world units.</summary>
    public Vector3 Beside => Node.Position - Strike.Place;

    /// <summary>Moves to the strike pose and strikes. The task ends at the impact.</summary>
    public async Task Punch()
    {
        await Waits.Await(MoveBeside(default, Math.Min(0.35f, Beside.Length() / 2)));
        await PunchAnimation(Waits);
    }

    /// <summary>Strikes once at the current position, unless <paramref name="press"/> ends before the impact. The task ends at the impact; call SwingBack after it.</summary>
    public async Task PunchAnimation(Waits press)
    {
        await press.Await(Swing(WindUp, Ease.OutQuad));
        await press.Await(Swing(0, Ease.InQuad));
    }

    public Task SwingBack() => Swing(Rest, Ease.OutQuad);

    /// <summary>Moves part of the way to the strike pose, offset by <paramref name="beside"/> in world units. Call it every frame.</summary>
    public void Follow(Vector3 beside)
    {
        _tweens.Kill(Node);
        var part = Math.Min(1, FollowSpeed * Clock.Delta);
        var turn = Vector3.DegreesToRadians(Strike.Angles);
        Node.Position = Vector3.Lerp(Node.Position, Strike.Place + beside, part);
        Node.Rotation = Quaternion.Slerp(Node.Rotation, Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z), part);
    }

    /// <summary>Moves to the strike pose, offset by <paramref name="beside"/> in world units.</summary>
    public Task MoveBeside(Vector3 beside, float seconds) => Move(Strike with { Place = Strike.Place + beside }, seconds);

    public void TakeUp() => _ = Move(Ready, 0.5f);
    public void PutDown() => _ = Move(Floor, 0.6f);

    protected override void OnWake()
    {
        Node.Add(_grip);
        (Node.Position, Node.Angles, Node.Scale) = (Floor.Place, Floor.Angles, new Vector3(0.85f));
    }

    private Task Move(Pose to, float seconds)
    {
        _tweens.Kill(Node);
        _tweens.MoveTo(Node, to.Place, seconds).Ease(Ease.InOutSine);
        return _tweens.TurnTo(Node, to.Angles, seconds).Ease(Ease.InOutSine).Ended;
    }

    private Task Swing(float degrees, Ease ease)
    {
        _tweens.Kill(_grip);
        return _tweens.TurnTo(_grip, new Vector3(degrees, 0, 0), SwingTime).Ease(ease).Ended;
    }
}
