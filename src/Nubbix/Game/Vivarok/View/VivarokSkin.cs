using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>
/// The pet's final mesh: the soft body's vertices plus the morph targets of face and limbs. Rendering, raycasts and attachments all use it. The full mesh is
/// computed lazily, when it is read.
/// </summary>
public sealed class VivarokSkin
{
    /// <summary>
    /// Name suffix of morph targets that give a limb's pose halfway through a swing. Morphing moves vertices in straight lines, so without such a target the limb
    /// would shorten in the middle of a wide swing.
    /// </summary>
    private const string Halfway = "Halfway";

    private readonly Mesh _model;
    private readonly int[] _dialOfMorph;
    private readonly bool[] _isHalfway;
    private readonly bool[] _hasHalfway;
    private readonly float[] _weights;
    private readonly Action _pose;
    private readonly List<int> _tracked = [];
    private Vector3[] _soft;
    private Vector3[] _trackedSoft = [];
    private Mesh? _trackedModel;

    public VivarokSkin(Mesh model)
    {
        _model = model;
        Mesh = new Mesh
        {
            Name = model.Name, Positions = [.. model.Positions], Normals = [.. model.Normals], Indices = model.Indices, Coarser = model.Coarser,
            Colors = model.Colors, Occlusion = model.Occlusion, TextureCoordinates = model.TextureCoordinates,
        };
        _dialOfMorph = [.. model.Morphs.Select(morph => DialOf(morph.Name))];
        _isHalfway = [.. model.Morphs.Select(morph => morph.Name.EndsWith(Halfway, StringComparison.Ordinal))];
        _hasHalfway = [.. model.Morphs.Select(morph => model.Morphs.Any(other => other.Name == morph.Name + Halfway))];
        _weights = new float[model.Morphs.Count];
        _pose = Pose;
        _soft = model.Positions;
    }

    /// <summary>The mesh in its current pose.</summary>
    public Mesh Mesh { get; }

    public Vector3[] Rest => _model.Positions;

    /// <summary>Current positions of the vertices registered with Track.</summary>
    public Vector3[] TrackedPositions { get; private set; } = [];

    /// <summary>Registers vertices to be posed every frame, even if the full mesh isn't. Returns their indices in TrackedPositions.</summary>
    public int[] Track(IEnumerable<int> vertices)
    {
        _trackedModel = null;
        return [.. vertices.Select(vertex =>
        {
            if (_tracked.IndexOf(vertex) is >= 0 and var known)
                return known;
            _tracked.Add(vertex);
            return _tracked.Count - 1;
        })];
    }

    /// <summary>Applies a pose on top of the soft body's current vertices.</summary>
    public void Apply(Pose<Dial> pose, Vector3[] soft)
    {
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] = _dialOfMorph[i] < 0 ? 0 : Weight(i, pose.Values[_dialOfMorph[i]]);
        ShareHalfways();
        _soft = soft;
        Mesh.Changed(_pose);
        PoseTracked();
    }

    private void Pose() => _model.Pose(_weights, _soft, Mesh.Positions, Mesh.Normals);

    private void PoseTracked()
    {
        if (_trackedModel is null)
        {
            (TrackedPositions, _trackedSoft) = (new Vector3[_tracked.Count], new Vector3[_tracked.Count]);
            _trackedModel = new Mesh { Positions = Subset(_model.Positions), Normals = [], Indices = [], Morphs = [.. _model.Morphs.Select(morph => new MorphTarget(morph.Name, Subset(morph.Positions)))] };
        }
        for (var i = 0; i < _trackedSoft.Length; i++)
            _trackedSoft[i] = _soft[_tracked[i]];
        _trackedModel.Move(_weights, _trackedSoft, TrackedPositions);

        Vector3[] Subset(Vector3[] all) => [.. _tracked.Select(vertex => all[vertex])];
    }

    private float Weight(int morph, float value)
    {
        if (_isHalfway[morph])
            return Math.Max(0, 1 - Math.Abs(2 * value - 1));
        return _hasHalfway[morph] && value is > 0 and < 1 ? Math.Max(0, 2 * value - 1) : value;
    }

    /// <summary>A limb on its way from one pose to another is halfway in both, so each of the two counts only in part.</summary>
    private void ShareHalfways()
    {
        var (ends, halfways) = (0f, 0f);
        for (var i = 0; i < _weights.Length; i++)
        {
            ends += _hasHalfway[i] ? _weights[i] : 0;
            halfways += _isHalfway[i] ? _weights[i] : 0;
        }
        var room = Math.Max(0, 1 - ends);
        if (halfways <= room)
            return;
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] *= _isHalfway[i] ? room / halfways : 1;
    }

    private static int DialOf(string morph) => Enum.TryParse<Dial>(morph.Replace(Halfway, null, StringComparison.Ordinal), out var dial) ? (int)dial : -1;
}
