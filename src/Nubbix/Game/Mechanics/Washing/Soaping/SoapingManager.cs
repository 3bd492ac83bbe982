using System.Numerics;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Activates the bubbles under the soap, and raises an event when enough of the pet is covered.</summary>
public sealed class SoapingManager(FoamView foam) : IInitializable
{
    private const float BubbleBrushSize = 0.8f;

    /// <summary>The share of sensor bubbles (0 to 1) that must be active to finish soaping.</summary>
    private const float SoapingThreshold = 0.8f;

    /// <summary>Bounds of the sensor bubbles in world units. They cover where players rub, not the tub, the top of the head or the outline.</summary>
    private const float SensorBottom = 1.4f, SensorTop = 4.8f, SensorHalfWidth = 2.7f;

    private readonly InvokableEvent _onSoaping = new();
    private readonly InvokableEvent _onSoapingFinished = new();
    private BubbleView[] _sensorBubbles = [];

    public Event OnSoaping => _onSoaping;
    public Event OnSoapingFinished => _onSoapingFinished;

    /// <summary>The share of sensor bubbles that are active, from 0 to 1.</summary>
    public float Progress => _sensorBubbles.Count(bubble => bubble.IsActive) / (float)_sensorBubbles.Length;

    public void Initialize() =>
        _sensorBubbles = [.. foam.BubbleViews.Where(bubble => bubble.Position is { Y: > SensorBottom and < SensorTop, X: > -SensorHalfWidth and < SensorHalfWidth })];

    /// <summary>Activates the bubbles around a world position, ignoring z.</summary>
    public void AddBubble(Vector3 place, SoapConfig soap)
    {
        _onSoaping.Invoke();
        foreach (var bubble in foam.BubbleViews)
        {
            if (Vector2.Distance(new Vector2(place.X, place.Y), bubble.SoapingPoint) >= BubbleBrushSize)
                continue;
            if (!bubble.IsActive)
                bubble.Show();
            bubble.Initialize(soap);
        }
        if (!IsFinished && Progress > SoapingThreshold)
        {
            IsFinished = true;
            _onSoapingFinished.Invoke();
        }
    }

    /// <summary>True once there is enough foam for the shower to appear.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>Clears IsFinished for the next wash.</summary>
    public void ResetSoaping() => IsFinished = false;
}
