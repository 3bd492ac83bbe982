namespace Nubbix.Game.FaceTracking;

/// <summary>An adaptive low-pass filter for a noisy measurement: large changes pass immediately, and smaller ones are smoothed more.</summary>
/// <param name="move">The size of a change that is certainly not noise.</param>
/// <param name="inertia">Gain of the velocity estimate, which reduces lag in slow, steady movement. 0 turns prediction off.</param>
internal sealed class JitterFilter(float move, float inertia = 0)
{
    private const float MinGain = 0.08f;

    private float _value, _speed;

    public float Follow(float measure)
    {
        var expected = _value + _speed;
        var correction = (measure - expected) * Math.Clamp(MathF.Abs(measure - expected) / move, MinGain, 1);
        _speed += inertia * correction;
        return _value = expected + correction;
    }
}
