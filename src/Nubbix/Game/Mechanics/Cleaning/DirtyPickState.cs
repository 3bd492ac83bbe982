using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.Input;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>State in which the tweezers move to the next dirt spot: the one that the player taps or, if IsAutoClick is on, the first remaining one.</summary>
public sealed class DirtyPickState(
    CleaningStateMachine machine, DirtPickerProcessor picker, CleaningToolController tool, DirtSpotPicker spots, IInputService input, Scene scene, Waits waits,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : BaseState
{
    public override void Enter() => input.PointerDown.AddListener(OnPointerDown);
    public override void Exit() => input.PointerDown.RemoveListener(OnPointerDown);

    /// <summary>Looks for a spot to move to automatically. It does so every frame, because new dirt can appear during this state.</summary>
    public override void Update()
    {
        if (machine.IsAutoClick && spots.DirtDictionary.Keys.FirstOrDefault() is { } first)
            Pick(first);
    }

    private void OnPointerDown(InputPointer pointer)
    {
        // claim a press on the tweezers too, so that one that comes before they have closed doesn't squish the pet
        if (scene.World.Hit(camera.ScreenRay(pointer.Position), CleaningScene.DirtLayer) is { } hit && input.Claim(pointer.Id, this)
            && hit.Collider.Node.Get<Dirt>() is { IsAttached: true } dirt)
            Pick(dirt);
    }

    private void Pick(Dirt dirt)
    {
        if (!tool.IsAnimating)
            waits.Forget(GoTo(dirt));
    }

    private async Task GoTo(Dirt dirt)
    {
        await tool.SetTwezzer(dirt);
        if (dirt.IsDestroyed)
            return;
        picker.Dirt = dirt;
        machine.SetState(GetStateCreator<DirtyMoveState>());
    }
}
