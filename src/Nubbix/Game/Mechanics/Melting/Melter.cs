using System.Numerics;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Melts a jelly mesh near the heat point: each vertex moves irreversibly towards its position on the food inside.</summary>
public sealed class Melter : Component
{
    /// <summary>Height of the bulge at the melting edge, in mesh units.</summary>
    private const float Lip = 0.1f;

    private static readonly Vector3 FarAway = new(100);

    private readonly InvokableEvent _onFinishMelt = new();
    private readonly Mesh _jelly;
    private readonly Vector3[] _meltOffsets;
    private readonly Vector3[] _positions;
    private readonly float[] _weights;
    private readonly MelterSettingsConfig _settings;
    private bool _isFinished;

    /// <summary>The mesh's first morph target must be the fully melted shape.</summary>
    public Melter(Mesh jelly, MelterSettingsConfig settings)
    {
        (_jelly, _settings, _meltOffsets) = (jelly, settings, jelly.Morphs[0].Positions);
        (_positions, _weights, Mesh) = ([.. jelly.Positions], new float[jelly.Positions.Length], jelly.Copy());
        Array.Fill(_weights, 1);
    }

    /// <summary>The mesh in its current, partly melted shape.</summary>
    public Mesh Mesh { get; }

    /// <summary>World position of the heat.</summary>
    public Vector3 HeatPoint { get; set; } = FarAway;

    /// <summary>From 0 (not melted) to 1 (fully melted).</summary>
    public float Progress { get; private set; }

    /// <summary>Raised once, when the jelly is fully melted or Finish is called.</summary>
    public Event OnFinishMelt => _onFinishMelt;

    public void Cool() => HeatPoint = FarAway;

    /// <summary>Ends the melting at once, whatever its progress.</summary>
    public void Finish()
    {
        if (_isFinished)
            return;
        _isFinished = true;
        _onFinishMelt.Invoke();
    }

    /// <summary>Advances the melting by the given seconds, with the heat at a point in mesh space.</summary>
    public void Step(Vector3 heat, float seconds)
    {
        var reach = _settings.ViewDistance * (1 + 2 * _settings.AccelerometerCurve(Progress));
        var speed = 1.35f * _settings.FadeSpeed * seconds;
        var sum = 0.0;
        for (var i = 0; i < _weights.Length; i++)
        {
            var warmth = reach - _settings.DistanceCoef * MathF.Exp(Vector3.Distance(heat, _positions[i]));
            var weight = _weights[i] = Math.Clamp(_weights[i] - speed * Math.Max(0, warmth), 0, 1);
            _positions[i] = _jelly.Positions[i] + (1 - weight) * _meltOffsets[i] + 4 * Lip * weight * (1 - weight) * _jelly.Normals[i];
            Mesh.Colors![i].W = weight;
            sum += weight;
        }
        Progress = 1 - (float)(sum / _weights.Length);
        _jelly.Pose([], _positions, Mesh.Positions, Mesh.Normals);
        Mesh.Changed();
    }

    protected override void OnUpdate()
    {
        if (HeatPoint == FarAway)
            return;
        Step(Node.ToLocal(HeatPoint), Clock.Delta);
        if (Progress >= 1)
            Finish();
    }
}
