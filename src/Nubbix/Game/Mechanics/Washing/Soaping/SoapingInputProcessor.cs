using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.Input;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>
/// Moves the soap with the pointer, after it was dragged from the shelf or selected by a tap. Each stroke that makes foam costs one use of the soap, charged when
/// the stroke ends for any reason. Strokes are free until the washing lesson is completed.
/// </summary>
public sealed class SoapingInputProcessor(
    IInputService input, VivarokInstance vivarok, SoapingManager soaping, SoapView view, RubbedSkin skin, IWashingService washing, ITutorialService tutorial, IAnalyticsService analytics,
    UserTargetManager gaze, SignalBus signals, Container container, [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IInitializable, IDisposable
{
    /// <summary>Distance in world units that a soap dragged from the shelf must move before it makes foam.</summary>
    private const float SafeZoneRadius = 2;

    private readonly TransformTargetProvider _gazeTarget = container.Create<TransformTargetProvider>();
    private readonly InvokableEvent<SoapType> _onSoapDragStart = new();
    private readonly InvokableEvent<SoapType> _onSoapDragEnd = new();
    private SoapType? _selected;
    private bool _isFromShelf;
    private bool _isShowering;
    private Stroke? _stroke;

    /// <summary>The pointer that went down after a soap was selected by a tap. A stroke starts when it moves.</summary>
    private InputPointer? _press;

    public Event<SoapType> OnSoapDragStart => _onSoapDragStart;
    public Event<SoapType> OnSoapDragEnd => _onSoapDragEnd;

    public void Initialize() => input.Listen(OnPointerDown, OnPointerMove, OnPointerUp, container.Lifetime);
    public void Dispose() => StopSoaping();

    /// <summary>Selects the soap for the next press. A soap dragged from the shelf works even during showering.</summary>
    public void SetSelectedSoap(SoapType? soap, bool isFromShelf = false)
    {
        (_selected, _isFromShelf) = (soap, isFromShelf);
        if (soap is not null)
            analytics.TrackEvent("hygiene", "washing_soap_item_chosen", new() { ["item_type"] = soap.ToString()! });
    }

    /// <summary>Starts the showering phase, in which presses go to the shower and the bubbles unless a soap is dragged from the shelf.</summary>
    public void StartShowering()
    {
        StopSoaping();
        (_press, _isShowering) = (null, true);
    }

    /// <summary>Ends the showering phase and deselects the soap, so that presses reach the pet again.</summary>
    public void FinishShowering() => (_selected, _isShowering) = (null, false);

    public void StopSoaping()
    {
        if (_stroke is not { } stroke)
            return;
        _stroke = null;
        skin.Release();
        Tickle(0);
        gaze.RemoveProvider(_gazeTarget);
        analytics.TrackEvent("hygiene", "washing_soaping_completed", new() { ["item_type"] = stroke.Soap.Type.ToString() });
        signals.Fire(new SoapUsedEvent(stroke.Soap.Type));
        var bars = washing.GetSoapRecordByType(stroke.Soap.Type).Count;
        if (stroke.HasLathered && tutorial.IsStepCompleted(TutorialStep.Washing))
            washing.UseSoap(stroke.Soap.Type);
        var barsLeft = washing.GetSoapRecordByType(stroke.Soap.Type).Count;
        view.Release(isUsedUp: barsLeft < bars);
        if (barsLeft < 1)
            _selected = null;
        _onSoapDragEnd.Invoke(stroke.Soap.Type);
    }

    private void OnPointerDown(InputPointer pointer)
    {
        if (_stroke is not null || _press is not null || _selected is not { } type || _isShowering && !_isFromShelf || washing.GetSoapRecordByType(type).Count < 1)
            return;
        if (!input.Claim(pointer.Id, this))
            return;
        if (_isFromShelf)
            Begin(pointer, type);
        else
            _press = pointer;
    }

    private void Begin(InputPointer pointer, SoapType type)
    {
        var place = camera.ScreenRay(pointer.Position).Origin;
        _stroke = new Stroke(pointer.Id, washing.GetSoapConfigByType(type)!, place) { IsOut = !_isFromShelf };
        // report the soap of each stroke to analytics; dragging one from the shelf has already reported it
        if (!_isFromShelf)
            SetSelectedSoap(type);
        _isFromShelf = false;
        view.Take(_stroke.Soap, place);
        _gazeTarget.SetTargetTransform(view.Node, cameraRelative: false);
        gaze.AddProvider(_gazeTarget);
        analytics.TrackEvent("hygiene", "washing_soaping_started", new() { ["item_type"] = type.ToString() });
        _onSoapDragStart.Invoke(type);
    }

    private void OnPointerMove(InputPointer pointer)
    {
        if (_press is { } press && press.Id == pointer.Id && Vector2.Distance(press.Position, pointer.Position) > PointerRouter.DragDistance)
        {
            _press = null;
            Begin(press, _selected!.Value);
        }
        if (_stroke is not { } stroke || stroke.Pointer != pointer.Id)
            return;
        var ray = camera.ScreenRay(pointer.Position);
        view.MoveTo(ray.Origin);
        skin.Rub(ray);
        if (pointer.Delta == Vector2.Zero)
            return;
        foreach (var point in pointer.Path)
            Lather(stroke, camera.ScreenRay(point).Origin);
    }

    private void Lather(Stroke stroke, Vector3 place)
    {
        stroke.IsOut |= Vector2.Distance(new(place.X, place.Y), new(stroke.Start.X, stroke.Start.Y)) > SafeZoneRadius;
        if (!stroke.IsOut)
            return;
        if (!stroke.HasLathered)
            Tickle(0.6f);
        stroke.HasLathered = true;
        soaping.AddBubble(place, stroke.Soap);
    }

    private void OnPointerUp(InputPointer pointer)
    {
        if (_press?.Id == pointer.Id)
            _press = null;
        if (_stroke?.Pointer == pointer.Id)
            StopSoaping();
    }

    private void Tickle(float strength) => vivarok.View!.Animator.SetFloat(AnimatorFloats.Tickle, strength);

    private sealed class Stroke(int pointer, SoapConfig soap, Vector3 start)
    {
        public int Pointer => pointer;
        public SoapConfig Soap => soap;
        public Vector3 Start => start;
        public bool IsOut { get; set; }
        public bool HasLathered { get; set; }
    }
}
