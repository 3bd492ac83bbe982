using System.Numerics;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>The camera ray through a point on a pointer's path, and the swipe's world direction, or null for a second finger, which doesn't slice.</summary>
public readonly record struct UserPointerEvent(int PointerId, Ray Ray, Vector3? Direction);

/// <summary>Reports every point on the pointers' paths, closely spaced even for a fast swipe. The first pointer is the swipe.</summary>
public sealed class UserPointerManager(IInputService input, IMiniGameManager game, Camera camera, Scene scene) : IInitializable
{
    private readonly InvokableEvent _onPointerDown = new();
    private readonly InvokableEvent<UserPointerEvent> _onPointerMove = new();
    private readonly Blade _blade = new();
    private int? _activePointerId;
    private Vector3 _direction = -Vector3.UnitX;

    /// <summary>Raised when a swipe begins.</summary>
    public Event OnPointerDown => _onPointerDown;
    public Event<UserPointerEvent> OnPointerMove => _onPointerMove;

    public void Initialize()
    {
        scene.Root.Add(new Node("Blade", _blade) { Rotation = camera.Node.WorldRotation });
        input.Listen(Begin, Move, End, scene.Container.Lifetime);
    }

    private void Begin(InputPointer pointer)
    {
        if (game.IsPaused)
            return;
        if (_activePointerId is null)
        {
            _activePointerId = pointer.Id;
            _blade.Lift(camera.ScreenRay(pointer.Path[0]));
            _onPointerDown.Invoke();
        }
        // at a low frame rate, the pointer may already have moved in the frame in which it went down
        if (pointer.Path.Count > 1)
            Move(pointer);
    }

    private void Move(InputPointer pointer)
    {
        if (game.IsPaused)
            return;
        var isSwipe = pointer.Id == _activePointerId;
        var way = pointer.Path[^1] - pointer.Path[0];
        // a pointer that doesn't move keeps its last direction
        if (isSwipe && way != Vector2.Zero)
            _direction = Vector3.Normalize(Vector3.TransformNormal(new Vector3(way, 0), camera.Node.World));
        foreach (var place in pointer.Path)
        {
            var ray = camera.ScreenRay(place);
            if (isSwipe)
                _blade.Pass(ray);
            _onPointerMove.Invoke(new(pointer.Id, ray, isSwipe ? _direction : null));
        }
    }

    private void End(InputPointer pointer)
    {
        if (pointer.Id == _activePointerId)
            _activePointerId = null;
    }
}
