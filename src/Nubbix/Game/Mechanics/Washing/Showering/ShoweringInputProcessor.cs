using System.Numerics;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.Input;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Lets the player drag the shower, which washes away the bubbles below it, highest first.</summary>
public sealed class ShoweringInputProcessor(
    VivarokInstance vivarok, ShowerView view, FoamView foam, SoapingManager soaping, IInputService input, UserTargetManager gaze, IAnalyticsService analytics, Container container, Waits waits, Clock clock,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IInitializable, ITickable, IDisposable
{
    private const float RainWidth = 1.2f, BubblesPerSecond = 45;

    private readonly TransformTargetProvider _gazeTarget = container.Create<TransformTargetProvider>();
    private readonly InvokableEvent _onShoweringStart = new();
    private readonly InvokableEvent _onShoweringEnd = new();
    private readonly InvokableEvent<float> _onShowering = new();
    private readonly InvokableEvent _onShoweringFinished = new();
    private bool _isAnimating;
    private int? _holder;
    private Vector2 _grip;
    private float _due;

    public Event OnShoweringStart => _onShoweringStart;
    public Event OnShoweringEnd => _onShoweringEnd;

    /// <summary>Raised every frame while the shower is held, and for each popped bubble. The argument is the share of all bubbles that are off the pet: 0 for full foam, 1 for none.</summary>
    public Event<float> OnShowering => _onShowering;

    /// <summary>Raised when no bubble is left and the shower has been released.</summary>
    public Event OnShoweringFinished => _onShoweringFinished;

    public bool IsHeld => _holder is not null;

    private bool IsClean => foam.BubbleViews.All(bubble => !bubble.IsActive);

    public void Initialize()
    {
        soaping.OnSoapingFinished.AddListener(view.Show);
        input.Listen(OnPointerDown, OnPointerMove, OnPointerUp, container.Lifetime);
    }

    public void Dispose()
    {
        gaze.RemoveProvider(_gazeTarget);
        Tickle(0);
    }

    /// <summary>Washes bubbles away while the shower is held, even if the pointer doesn't move.</summary>
    public void Tick()
    {
        if (!IsHeld)
            return;
        for (_due += BubblesPerSecond * clock.Delta; _due >= 1; _due--)
            WashAway();
        UpdateBubblesRemovingProgress();
    }

    public void UpdateBubblesRemovingProgress() => _onShowering.Invoke(foam.BubbleViews.Count(bubble => !bubble.IsActive) / (float)foam.BubbleViews.Count);

    public void FinishShowering()
    {
        if (IsClean && !IsHeld)
            _onShoweringFinished.Invoke();
    }

    private void OnPointerDown(InputPointer pointer)
    {
        var ray = camera.ScreenRay(pointer.Position);
        if (IsHeld || _isAnimating || view.ShowerCollider.Cast(ray) is null || !input.Claim(pointer.Id, this))
            return;
        (_holder, _due) = (pointer.Id, 0);
        _grip = Flat(view.Position) - Flat(ray.Origin);
        view.Grab();
        Tickle(0.45f);
        _gazeTarget.SetTargetTransform(view.Node, cameraRelative: true);
        gaze.AddProvider(_gazeTarget);
        analytics.TrackEvent("hygiene", "washing_showering_started");
        _onShoweringStart.Invoke();
    }

    private void OnPointerMove(InputPointer pointer)
    {
        if (pointer.Id != _holder)
            return;
        var place = Flat(camera.ScreenRay(pointer.Position).Origin);
        // below the floor, the pointer no longer pulls the shower down
        view.DragTo(place with { Y = Math.Max(0, place.Y) } + _grip);
    }

    private void OnPointerUp(InputPointer pointer)
    {
        if (pointer.Id != _holder)
            return;
        _holder = null;
        Tickle(0);
        gaze.RemoveProvider(_gazeTarget);
        _onShoweringEnd.Invoke();
        waits.Forget(Return());
    }

    private async Task Return()
    {
        _isAnimating = true;
        await view.Release();
        _isAnimating = false;
        FinishShowering();
    }

    private void WashAway()
    {
        var cloud = view.Position;
        foam.BubbleViews
            .Where(bubble => bubble.IsActive && Math.Abs(bubble.Position.X - cloud.X) < RainWidth && bubble.Position.Y < cloud.Y)
            .MaxBy(bubble => bubble.Position.Y)?.WashAway();
    }

    private void Tickle(float strength) => vivarok.View!.Animator.SetFloat(AnimatorFloats.Tickle, strength);

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
