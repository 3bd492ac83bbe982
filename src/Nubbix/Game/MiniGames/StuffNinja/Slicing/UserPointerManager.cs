using System.Numerics;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>A place that the finger passed, seen from the camera, and the way it was going.</summary>
public readonly record struct UserPointerEvent(Ray Ray, Vector3 Direction);

/// <summary>Follows one finger. However fast it is, every place on its way is told, close together.</summary>
public sealed class UserPointerManager(IInputService input, IMiniGameManager game, Camera camera, Scene scene) : IInitializable
{
    private readonly InvokableEvent<UserPointerEvent> _onPointerMove = new();
    private readonly Blade _blade = new();
    private int? _activePointerId;
    private Vector3 _direction = -Vector3.UnitX;

    public Event<UserPointerEvent> OnPointerMove => _onPointerMove;

    public void Initialize()
    {
        scene.Root.Add(new Node("Blade", _blade) { Rotation = camera.Node.WorldRotation });
        input.Listen(Begin, Move, End, scene.Container.Lifetime);
    }

    private void Begin(InputPointer pointer)
    {
        if (game.IsPaused || _activePointerId is not null)
            return;
        _activePointerId = pointer.Id;
        _blade.Lift(camera.ScreenRay(pointer.Path[0]));
        // in a slow frame the finger may be far away already
        if (pointer.Path.Count > 1)
            Move(pointer);
    }

    private void Move(InputPointer pointer)
    {
        if (game.IsPaused || pointer.Id != _activePointerId)
            return;
        var way = pointer.Path[^1] - pointer.Path[0];
        // a finger at rest cuts as it last went
        if (way != Vector2.Zero)
            _direction = Vector3.Normalize(Vector3.TransformNormal(new Vector3(way, 0), camera.Node.World));
        foreach (var place in pointer.Path)
        {
            var ray = camera.ScreenRay(place);
            _blade.Pass(ray);
            _onPointerMove.Invoke(new(ray, _direction));
        }
    }

    private void End(InputPointer pointer)
    {
        if (pointer.Id == _activePointerId)
            _activePointerId = null;
    }
}
