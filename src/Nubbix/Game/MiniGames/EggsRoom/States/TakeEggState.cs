using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>The player chooses an egg by tapping it or dragging it onto the stand. The stand's button opens it.</summary>
public sealed class TakeEggState(
    bool isTutorial, EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, LootBoxSpawner lootBoxSpawner, EggRoomFSMAnalyticsManager analytics,
    EggRoomAudioConfig sounds, ITutorialService tutorialService, SignalBus signals, Clock clock, Waits scene) : EggsRoomState(scene)
{
    private const float TapTime = 0.2f;
    private const float FollowRate = 15;

    /// <summary>The z of the plane in which a dragged egg moves, and its limits in x and y, in world units.</summary>
    private const float CarryDepth = 2.4f, MaxCarryX = 3.4f, MinCarryY = 1;

    private DroppedEgg? _selected;
    private double _takeTime;
    private Vector2 _takePoint;

    /// <summary>Only the tutorial egg has a hint.</summary>
    public override (Vector2 From, Vector2 To)? Hint =>
        !isTutorial || _selected is not null ? null
        : Taker.DroppedEgg is not null ? (OnScreen(Taker.ButtonPoint), OnScreen(Taker.ButtonPoint))
        : lootBoxSpawner.Eggs.FirstOrDefault() is { } egg ? (OnScreen(egg.Node.WorldPosition), OnScreen(Taker.EggPoint))
        : null;

    private EggTaker Taker => stage.Taker;

    public static Func<Container, EggsRoomState> GetStateCreator(bool isTutorial) => container => container.Create<TakeEggState>(isTutorial);

    public override void Enter() => stage.Camera.SetCameraStage(EggRoomCameraPositionId.ScenePosition);

    public override void HandlePointerDown(InputPointer pointer)
    {
        if (_selected is not null)
            return;
        var ray = stage.Camera.Camera.ScreenRay(pointer.Position);
        // test the button first, because an egg may lie in front of it
        var isOnButton = Taker.IsButtonAt(ray);
        if (isOnButton && Taker.DroppedEgg is { } chosen)
            Open(chosen);
        else if (isOnButton)
            // without an egg the button is just shrinking away
            Taker.PushButton();
        else if (stage.World.Hit(ray, DroppedEgg.Layer)?.Collider.Node.Get<DroppedEgg>() is { } egg)
            Take(egg, pointer);
    }

    public override void HandlePointerMove(InputPointer pointer)
    {
        if (_selected is not { Node: var egg })
            return;
        var ray = stage.Camera.Camera.ScreenRay(pointer.Position);
        var target = ray.At(ray.ToPlane(new Vector3(0, 0, CarryDepth), Vector3.UnitZ) ?? 0);
        target = target with { X = Math.Clamp(target.X, -MaxCarryX, MaxCarryX), Y = Math.Max(target.Y, MinCarryY) };
        var part = Math.Min(1, clock.Delta * FollowRate);
        (egg.Position, egg.Rotation) = (Vector3.Lerp(egg.Position, target, part), Quaternion.Slerp(egg.Rotation, Quaternion.Identity, part));
    }

    /// <summary>A tap, or a drag that ended closer to the stand than it began, puts the egg on the stand; any other drag drops it.</summary>
    public override void HandlePointerUp(InputPointer pointer)
    {
        if (_selected is not { } egg)
            return;
        _selected = null;
        var isPlaced = clock.Time - _takeTime < TapTime || DistanceToStand(pointer.Position) < DistanceToStand(_takePoint);
        Taker.SetDroppedEgg(isPlaced ? egg : null);
        if (isPlaced)
            lootBoxSpawner.ClearView(Taker.ButtonPoint);
        else
            // an egg from the stand falls where it is released, without the push that clears the stand
            (egg.Body.IsHeld, egg.Body.Velocity) = (false, Vector3.Zero);
        stage.Camera.SetCameraStage(isPlaced ? EggRoomCameraPositionId.ButtonPosition : EggRoomCameraPositionId.ScenePosition);
    }

    private void Take(DroppedEgg egg, InputPointer pointer)
    {
        _selected = egg;
        egg.Body.IsHeld = true;
        (_takeTime, _takePoint) = (clock.Time, pointer.Position);
        analytics.TrackEvent("taken", egg.LootBoxType);
        sounds.Take.Play();
    }

    private void Open(DroppedEgg egg)
    {
        analytics.TrackEvent("start_button_pressed", egg.LootBoxType);
        if (isTutorial)
            tutorialService.SetStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
        Taker.PushButton();
        signals.Fire(new OpenLootBoxButtonSignal(egg.LootBoxType));
        eggsRoomStateMachine.SetState(SpawnOpenedEgg.GetStateCreator(egg.LootBoxType));
    }

    private float DistanceToStand(Vector2 point) => Vector2.Distance(point, OnScreen(Taker.EggPoint));

    private Vector2 OnScreen(Vector3 place) => stage.Camera.Camera.ToScreen(place);
}
