using System.Numerics;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Lets a jelly melt where the heat is, vertex by vertex: each goes its own way to the food inside, and never back.</summary>
public sealed class Melter : Component
{
    /// <summary>The edge of what has melted rolls up by so much.</summary>
    private const float Lip = 0.1f;

    private static readonly Vector3 FarAway = new(100);

    private readonly InvokableEvent _onFinishMelt = new();
    private readonly Mesh _jelly;
    private readonly Vector3[] _ways;
    private readonly Vector3[] _positions;
    private readonly float[] _weights;
    private readonly MelterSettingsConfig _settings;
    private bool _isFinished;

    /// <summary>The mesh's one pose is the melted jelly.</summary>
    public Melter(Mesh jelly, MelterSettingsConfig settings)
    {
        (_jelly, _settings, _ways) = (jelly, settings, jelly.Morphs[0].Positions);
        (_positions, _weights, Mesh) = ([.. jelly.Positions], new float[jelly.Positions.Length], jelly.Copy());
        Array.Fill(_weights, 1);
    }

    /// <summary>As it is seen now.</summary>
    public Mesh Mesh { get; }

    /// <summary>In the world.</summary>
    public Vector3 HeatPoint { get; set; } = FarAway;

    /// <summary>From 0, all jelly, to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>Once, when nothing is left of it.</summary>
    public Event OnFinishMelt => _onFinishMelt;

    public void Cool() => HeatPoint = FarAway;

    /// <summary>Melts for so long with the heat at a place of the mesh's own.</summary>
    public void Step(Vector3 heat, float seconds)
    {
        var reach = _settings.ViewDistance * (1 + 2 * _settings.AccelerometerCurve(Progress));
        var speed = 1.35f * _settings.FadeSpeed * seconds;
        var sum = 0.0;
        for (var i = 0; i < _weights.Length; i++)
        {
            var warmth = reach - _settings.DistanceCoef * MathF.Exp(Vector3.Distance(heat, _positions[i]));
            var weight = _weights[i] = Math.Clamp(_weights[i] - speed * Math.Max(0, warmth), 0, 1);
            _positions[i] = _jelly.Positions[i] + (1 - weight) * _ways[i] + 4 * Lip * weight * (1 - weight) * _jelly.Normals[i];
            Mesh.Colors![i].W = weight;
            sum += weight;
        }
        Progress = 1 - (float)(sum / _weights.Length);
        _jelly.Pose([], _positions, Mesh.Positions, Mesh.Normals);
        Mesh.Changed();
    }

    protected override void OnUpdate()
    {
        if (_isFinished || HeatPoint == FarAway)
            return;
        Step(Node.ToLocal(HeatPoint), Clock.Delta);
        if (Progress < 1)
            return;
        _isFinished = true;
        _onFinishMelt.Invoke();
    }
}
