using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>A friend that was found in a gift box and now follows Peppy.</summary>
public sealed class CompanionCharacter(string name, Route route) : Component
{
    private const float Speed = 14, Size = 2.7f, GrowTime = 1.5f, TurnTime = 0.3f;

    [Inject] private readonly Tweens _tweens = null!;

    private readonly Friend _friend = new(name);
    private Vector3 _direction;

    public string Name => name;

    /// <summary>Distance along the route in world units.</summary>
    public required float Along { get; set; }

    public async Task Move(float to)
    {
        _tweens.Kill(this);
        _friend.Animator.SetTrigger("Walk");
        var isForward = to >= Along;
        await _tweens.To(this, Along, to, Math.Abs(to - Along) / Speed, along => Go(along, isForward)).Ease(Ease.Linear).Follow(Scene.TimeScale);
        if (Along != to)
            return;
        _friend.Animator.SetTrigger("Idle");
        FaceForward();
    }

    /// <summary>Plays the cheer animation and turns towards the camera, so that the player sees the new friend.</summary>
    public void Cheer()
    {
        _friend.Animator.SetTrigger("Happy");
        FaceForward();
    }

    protected override void OnWake()
    {
        Node.Add(_friend);
        Go(Along, isForward: false);
        _tweens.Complete(_friend); // already looks back at Peppy when it appears
        Node.Scale = default;
        _tweens.ScaleTo(Node, Size, GrowTime).Ease(Ease.OutBack).Follow(Scene.TimeScale);
    }

    private void FaceForward() => Turn(route.At(Along).Direction);

    private void Go(float along, bool isForward)
    {
        Along = along;
        (Node.Position, var direction) = route.At(along);
        Turn(isForward ? direction : -direction);
    }

    private void Turn(Vector3 direction)
    {
        if (direction == _direction)
            return;
        _direction = direction;
        _tweens.Kill(_friend);
        _tweens.To(_friend, () => Node.Rotation, MainCharacterController.Facing(direction), TurnTime, rotation => Node.Rotation = rotation).Follow(Scene.TimeScale);
    }
}
