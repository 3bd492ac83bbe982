namespace Nubbix.Game.FaceTracking;

/// <summary>Follows a measure that trembles even while nothing moves: what is less than a whole move comes the slower the smaller it is.</summary>
/// <param name="move">A change that is surely no trembling.</param>
/// <param name="inertia">What goes on moving, as a head does, is awaited where it will be. Otherwise a slow move would come late.</param>
internal sealed class Steady(float move, float inertia = 0)
{
    private const float Slowest = 0.08f;

    private float _value, _speed;

    public float Follow(float measure)
    {
        var expected = _value + _speed;
        var surprise = (measure - expected) * Math.Clamp(MathF.Abs(measure - expected) / move, Slowest, 1);
        _speed += inertia * surprise;
        return _value = expected + surprise;
    }
}
