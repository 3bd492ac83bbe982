using System.Numerics;
using Nubbix.Services.Analytics;
using Nubbix.Services.Input;
using Nubbix.Services.Vibration;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Pops the bubbles under a tap during the showering phase.</summary>
public sealed class BubblesPopInputProcessor(
    FoamView foam, SoapingManager soaping, ShoweringInputProcessor showering, IReadOnlyList<ParticleSystem> splashes, IInputService input, IVibrationService vibration, IAnalyticsService analytics,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera, Lifetime life) : IInitializable
{
    private const float PopRadius = 1;

    private readonly InvokableEvent _onBubblePop = new();
    private bool _isArmed;
    private (int Id, Vector2 Place)? _press;

    /// <summary>Raised once for each tap that pops at least one bubble.</summary>
    public Event OnBubblePop => _onBubblePop;

    public void Initialize()
    {
        soaping.OnSoapingFinished.AddListener(() => _isArmed = true, life);
        showering.OnShoweringFinished.AddListener(() => _isArmed = false, life);
        input.Listen(OnPointerDown, OnPointerMove, OnPointerUp, life);
    }

    private void OnPointerDown(InputPointer pointer)
    {
        if (!_isArmed || showering.IsHeld || !Under(pointer).Any())
            return;
        // remember the press even if the soap has already claimed the pointer: a press that ends without a drag is a tap, which pops bubbles
        input.Claim(pointer.Id, this);
        _press = (pointer.Id, pointer.Position);
    }

    /// <summary>Drops the press once it has become a drag, even if the pointer returns to its start, as when rubbing in circles.</summary>
    private void OnPointerMove(InputPointer pointer)
    {
        if (_press is { } press && press.Id == pointer.Id && Vector2.Distance(press.Place, pointer.Position) > PointerRouter.DragDistance)
            _press = null;
    }

    private void OnPointerUp(InputPointer pointer)
    {
        if (_press is not { } press || press.Id != pointer.Id)
            return;
        _press = null;
        var popped = Under(pointer).ToArray();
        if (popped.Length == 0)
            return;
        foreach (var bubble in popped)
            Pop(bubble);
        analytics.TrackEvent("hygiene", "washing_bubble_pop");
        _onBubblePop.Invoke();
    }

    private void Pop(BubbleView bubble)
    {
        bubble.Pop(showering.FinishShowering);
        if (splashes.FirstOrDefault(splash => splash is { IsPlaying: false, Count: 0 }) is { } free)
        {
            free.Node.WorldPosition = bubble.Position + Vector3.UnitZ;
            free.Color = bubble.BubbleColors[0];
            free.Play();
        }
        vibration.Vibrate(HapticType.SoftImpact);
        showering.UpdateBubblesRemovingProgress();
    }

    private IEnumerable<BubbleView> Under(InputPointer pointer)
    {
        var place = camera.ScreenRay(pointer.Position).Origin;
        return foam.BubbleViews.Where(bubble => bubble.IsActive && new Vector2(bubble.Position.X - place.X, bubble.Position.Y - place.Y).Length() < PopRadius);
    }
}
