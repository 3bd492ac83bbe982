using System.Numerics;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Input;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Lets each pointer that presses the pet grab the skin, drag it and release it.</summary>
public sealed class ManualSquishingManager(
    IInputService inputService,
    VivarokInstance instance,
    SquishingController squishingController,
    ManualSquishingRaycaster raycaster,
    PointerRouter eventSystem,
    Waits waits,
    [Inject("GameplayCamera")] Camera gameplayCamera,
    ManualSquishingRestrictionsManager? restrictionsManager = null) : IInitializable, IDisposable
{
    /// <summary>Seconds that the soft body keeps simulating after the last release.</summary>
    private const float SettleSeconds = 3;

    private readonly InvokableEvent<ManualSquishingEvent> _onSquishingStart = new();
    private readonly InvokableEvent<ManualSquishingEvent> _onSquishing = new();
    private readonly InvokableEvent<ManualSquishingEvent> _onSquishingEnd = new();
    private readonly Dictionary<int, Grab> _grabs = [];
    private bool _isStarted = true;

    public Event<ManualSquishingEvent> OnSquishingStart => _onSquishingStart;
    public Event<ManualSquishingEvent> OnSquishing => _onSquishing;
    public Event<ManualSquishingEvent> OnSquishingEnd => _onSquishingEnd;

    public void Initialize()
    {
        inputService.UnclaimedDown.AddListener(HandlePointerDown, waits.Owner);
        inputService.PointerMove.AddListener(HandlePointerMove, waits.Owner);
        inputService.PointerUp.AddListener(HandlePointerUp, waits.Owner);
    }

    public void Dispose() => Stop();

    public void Start() => _isStarted = true;

    /// <summary>Releases all grabs and ignores new presses until Start.</summary>
    public void Stop()
    {
        _isStarted = false;
        foreach (var (pointer, grab) in _grabs.ToArray())
            Release(new ManualSquishingEvent(pointer, grab.ScreenPos, Vector2.Zero, grab.Group));
    }

    private void HandlePointerDown(InputPointer pointer)
    {
        if (_isStarted && !eventSystem.IsOverInterface(pointer.Id) && eventSystem.Selected is null)
            waits.Forget(TryGrab(pointer));
    }

    private async Task TryGrab(InputPointer pointer)
    {
        if (instance.View is null)
            return;
        if (restrictionsManager is not null && !await restrictionsManager.CheckRestrictions())
        {
            instance.View.Animator.SetTrigger(AnimatorTriggers.Refuses);
            return;
        }
        if (raycaster.RaycastVertices(gameplayCamera.ScreenRay(pointer.Position)) is not { } skin || !inputService.Claim(pointer.Id, this))
            return;

        instance.StateMachine!.ProcessInput(new BodyInteractionInput());
        instance.View.UpdateableMesh.StartUpdateMesh();
        var group = squishingController.PinGroup(skin.Vertices, Offset(pointer, skin));
        _grabs[pointer.Id] = new Grab(skin, group, pointer.Position);
        _onSquishingStart.Invoke(new(pointer.Id, pointer.Position, pointer.Delta, group));
    }

    private void HandlePointerMove(InputPointer pointer)
    {
        if (!_grabs.TryGetValue(pointer.Id, out var grab))
            return;
        _grabs[pointer.Id] = grab with { ScreenPos = pointer.Position };
        squishingController.UpdateGroupOffset(grab.Group, Offset(pointer, grab.Skin));
        _onSquishing.Invoke(new(pointer.Id, pointer.Position, pointer.Delta, grab.Group));
    }

    private void HandlePointerUp(InputPointer pointer)
    {
        if (_grabs.TryGetValue(pointer.Id, out var grab))
            Release(new(pointer.Id, pointer.Position, pointer.Delta, grab.Group));
    }

    private void Release(ManualSquishingEvent squishing)
    {
        _grabs.Remove(squishing.PointerId);
        instance.StateMachine!.ProcessInput(new BodyInteractionEndInput());
        _onSquishingEnd.Invoke(squishing);
        squishingController.UnpinGroup(squishing.VerticesGroupId);
        if (_grabs.Count == 0)
            instance.View!.UpdateableMesh.StopUpdateMesh(SettleSeconds);
    }

    private Vector3 Offset(InputPointer pointer, GrabbedSkin skin) => raycaster.PullFrom(skin, gameplayCamera.ScreenRay(pointer.Position));

    private readonly record struct Grab(GrabbedSkin Skin, int Group, Vector2 ScreenPos);
}
