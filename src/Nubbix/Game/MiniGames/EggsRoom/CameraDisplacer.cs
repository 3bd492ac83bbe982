using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom;

public enum EggRoomCameraPositionId { ScenePosition, ButtonPosition, OpenEggPosition }

/// <summary>Tweens the egg room's camera between its preset positions.</summary>
public sealed class CameraDisplacer : Component
{
    private const float ANIMATION_TIME = 1;

    [Inject] private readonly Tweens _tweens = null!;

    public Camera Camera => Node.Get<Camera>()!;

    /// <summary>Moves the camera to a preset. The task ends when it arrives or another move replaces this one.</summary>
    public Task SetCameraStage(EggRoomCameraPositionId position)
    {
        var (place, angles) = Place(position);
        _tweens.Kill(Node);
        _tweens.MoveTo(Node, place, ANIMATION_TIME).Ease(Ease.InOutSine);
        return _tweens.TurnTo(Node, angles, ANIMATION_TIME).Ease(Ease.InOutSine).Ended;
    }

    /// <summary>Shakes the camera for a hammer blow.</summary>
    public void Shake() => _tweens.Shake(Node, 0.12f, 0.25f);

    protected override void OnWake()
    {
        var (place, angles) = Place(EggRoomCameraPositionId.ScenePosition);
        (Node.Position, Node.Angles) = (place, angles);
    }

    private static (Vector3 Place, Vector3 Angles) Place(EggRoomCameraPositionId position) => position switch
    {
        EggRoomCameraPositionId.ScenePosition => (new(0, 12, 26.5f), new(15, 180, 0)),
        EggRoomCameraPositionId.ButtonPosition => (new(0, 9, 22), new(13, 180, 0)),
        _ => (new(0, 5.05f, 28.7f), new(0, 180, 0)),
    };
}
