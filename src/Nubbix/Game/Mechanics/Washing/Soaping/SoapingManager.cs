using System.Numerics;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Lights the foam under the soap, and tells when there is enough of it.</summary>
public sealed class SoapingManager(FoamView foam) : IInitializable
{
    private const float BubbleBrushSize = 0.8f;

    /// <summary>The share of the sensor bubbles that must be lit.</summary>
    private const float SoapingThreshold = 0.8f;

    /// <summary>The sensor bubbles lie beside the face, where players rub: not in the tub, on the crown or on the outline.</summary>
    private const float SensorBottom = 1.4f, SensorTop = 4.8f, SensorHalfWidth = 2.7f;

    private readonly InvokableEvent _onSoaping = new();
    private readonly InvokableEvent _onSoapingFinished = new();
    private BubbleView[] _sensorBubbles = [];

    public Event OnSoaping => _onSoaping;
    public Event OnSoapingFinished => _onSoapingFinished;

    /// <summary>How far the pet is covered, from 0 to 1.</summary>
    public float Progress => _sensorBubbles.Count(bubble => bubble.IsActive) / (float)_sensorBubbles.Length;

    public void Initialize() =>
        _sensorBubbles = [.. foam.BubbleViews.Where(bubble => bubble.Position is { Y: > SensorBottom and < SensorTop, X: > -SensorHalfWidth and < SensorHalfWidth })];

    /// <summary>One place that the soap has touched; how deep doesn't matter.</summary>
    public void AddBubble(Vector3 place, SoapConfig soap)
    {
        _onSoaping.Invoke();
        foreach (var bubble in foam.BubbleViews)
        {
            if (new Vector2(place.X - bubble.Position.X, place.Y - bubble.Position.Y).Length() >= BubbleBrushSize)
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

    /// <summary>There is enough, and the cloud hangs above it.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>For the next wash.</summary>
    public void ResetSoaping() => IsFinished = false;
}
