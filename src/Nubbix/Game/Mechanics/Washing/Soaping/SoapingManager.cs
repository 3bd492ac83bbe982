using System.Numerics;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Shows the foam bubbles under the soap, and raises an event when enough of the pet is covered.</summary>
public sealed class SoapingManager(FoamView foam) : IInitializable
{
    private const float BubbleBrushSize = 0.8f;

    /// <summary>Soaping is finished when Progress exceeds this fraction.</summary>
    private const float SoapingThreshold = 0.8f;

    /// <summary>
    /// Bounds, in world units, of the sensor bubbles: the foam bubbles that count towards Progress. Foam in the tub, on top of the head and at the body's edges
    /// doesn't count.
    /// </summary>
    private const float SensorBottom = 1.4f, SensorTop = 4.8f, SensorHalfWidth = 2.7f;

    private readonly InvokableEvent _onSoaping = new();
    private readonly InvokableEvent _onSoapingFinished = new();
    private BubbleView[] _sensorBubbles = [];

    public Event OnSoaping => _onSoaping;
    public Event OnSoapingFinished => _onSoapingFinished;

    /// <summary>The fraction of the sensor bubbles that are shown, from 0 to 1.</summary>
    public float Progress => _sensorBubbles.Count(bubble => bubble.IsActive) / (float)_sensorBubbles.Length;

    public void Initialize() =>
        _sensorBubbles = [.. foam.BubbleViews.Where(bubble => bubble.Position is { Y: > SensorBottom and < SensorTop, X: > -SensorHalfWidth and < SensorHalfWidth })];

    /// <summary>Shows the bubbles around a world position, ignoring z.</summary>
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
