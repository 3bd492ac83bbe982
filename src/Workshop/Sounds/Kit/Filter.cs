namespace Workshop.Sounds.Kit;

/// <summary>A state-variable filter with low-pass, band-pass and high-pass outputs. It stays stable while its frequency sweeps.</summary>
public sealed class Filter
{
    private double _a1, _a2, _a3, _damping;
    private double _state1, _state2;

    public Filter()
    {
    }

    public Filter(double hertz, double q) => Tune(hertz, q);

    public void Tune(double hertz, double q)
    {
        var g = Math.Tan(Math.PI * Math.Clamp(hertz, 5, Signal.Rate * 0.45) / Signal.Rate);
        _damping = 1 / q;
        _a1 = 1 / (1 + g * (g + _damping));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    public (double Low, double Band, double High) Run(double sample)
    {
        var rest = sample - _state2;
        var band = _a1 * _state1 + _a2 * rest;
        var low = _state2 + _a2 * _state1 + _a3 * rest;
        _state1 = 2 * band - _state1;
        _state2 = 2 * low - _state2;
        return (low, band, sample - _damping * band - low);
    }
}
