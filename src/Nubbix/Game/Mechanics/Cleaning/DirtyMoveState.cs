using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.Input;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>State in which the tweezers hold a dirt spot and the player drags them. The player can retry until the spot comes off.</summary>
public sealed class DirtyMoveState(
    CleaningStateMachine machine, DirtPickerProcessor picker, CleaningToolController tool, DirtSpotPicker spots, IInputService input, Scene scene, Waits waits,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : BaseState
{
    private readonly Lifetime _life = new();

    /// <summary>The latest event of the pointer that holds the tweezers.</summary>
    private InputPointer? _holder;

    public override void Enter() => input.Listen(OnPointerDown, OnPointerMove, OnPointerUp, _life);

    /// <summary>Releases the spot if the state ends during a pull.</summary>
    public override void Exit()
    {
        _life.End();
        if (_holder is { } pointer)
            Release(pointer);
    }

    private void OnPointerDown(InputPointer pointer)
    {
        var ray = camera.ScreenRay(pointer.Position);
        // claim a press on any dirt spot, so that it doesn't squish the pet; only one on the tweezers pulls, even if dirt is in front of them
        if (scene.World.Hit(ray, CleaningScene.DirtLayer) is null || !input.Claim(pointer.Id, this) || _holder is not null || tool.Node.Get<Collider>()!.Cast(ray) is null)
            return;
        machine.InvokeStartCleaning(Follow(pointer));
        picker.StartPickDirty(pointer.Position);
    }

    private void OnPointerMove(InputPointer pointer)
    {
        if (pointer.Id != _holder?.Id)
            return;
        machine.InvokeOnCleaning(Follow(pointer));
        picker.DisplaceDirt(pointer.Position);
    }

    private void OnPointerUp(InputPointer pointer)
    {
        if (pointer.Id == _holder?.Id && Release(pointer))
            machine.SetDefault();
    }

    private CleaningEventData Follow(InputPointer pointer)
    {
        _holder = pointer;
        return new(pointer.Position, pointer.Delta, picker.Dirt!);
    }

    private bool Release(InputPointer pointer)
    {
        var held = Follow(pointer);
        _holder = null;
        var hasComeOff = picker.FinishPickDirty() is not null;
        machine.InvokeEndCleaning(held);
        if (hasComeOff)
            waits.Forget(tool.FinishUseTweezer(isReturning: !machine.IsAutoClick || spots.DirtDictionary.Count == 0));
        return hasComeOff;
    }
}
