namespace Nubbix.Game.FaceTracking;

/// <summary>Follows a measure that trembles even while nothing moves: what is less than a whole move comes the slower the smaller it is.</summary>
/// <param name="move">A change that is surely no trembling.</param>
internal sealed class Steady(float move)
{
    private const float Slowest = 0.08f;

    private float _value;

    public float Follow(float measure) =>
        _value += (measure - _value) * Math.Clamp(MathF.Abs(measure - _value) / move, Slowest, 1);
}
