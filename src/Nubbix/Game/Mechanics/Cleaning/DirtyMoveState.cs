using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.Input;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>The tweezers hold a spot, and the player pulls at them. Until it comes off he may try as often as he likes.</summary>
public sealed class DirtyMoveState(
    CleaningStateMachine machine, DirtPickerProcessor picker, CleaningToolController tool, DirtSpotPicker spots, IInputService input, Scene scene,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : BaseState
{
    private readonly Lifetime _life = new();
    private int? _holder;

    public override void Enter() => input.Listen(OnPointerDown, OnPointerMove, OnPointerUp, _life);

    /// <summary>Whoever leaves in the middle of a pull lets go.</summary>
    public override void Exit()
    {
        _life.End();
        if (_holder is not null)
            LetGo();
    }

    private void OnPointerDown(InputPointer pointer)
    {
        var ray = camera.ScreenRay(pointer.Position);
        // who presses other dirt doesn't want to squish the pet either
        if (scene.World.Hit(ray, CleaningScene.DirtLayer) is null || !input.Claim(pointer.Id, this) || _holder is not null || !IsOnTool(ray))
            return;
        _holder = pointer.Id;
        machine.InvokeStartCleaning(picker.Dirt!);
        picker.StartPickDirty(pointer.Position);
    }

    private void OnPointerMove(InputPointer pointer)
    {
        if (pointer.Id == _holder)
            picker.DisplaceDirt(pointer.Position);
    }

    private void OnPointerUp(InputPointer pointer)
    {
        if (pointer.Id == _holder && LetGo())
            machine.SetDefault();
    }

    private bool LetGo()
    {
        _holder = null;
        var held = picker.Dirt!;
        var hasComeOff = picker.FinishPickDirty() is not null;
        if (hasComeOff)
            tool.FinishUseTweezer(isLast: spots.DirtDictionary.Count == 0);
        machine.InvokeEndCleaning(held);
        return hasComeOff;
    }

    /// <summary>Other dirt may lie before the tweezers' arms.</summary>
    private bool IsOnTool(Ray ray) => tool.Node.Get<Collider>()!.Cast(ray) is not null || picker.Dirt!.Node.Get<Collider>()!.Cast(ray) is not null;
}
