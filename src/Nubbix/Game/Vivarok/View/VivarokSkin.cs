using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>
/// The pet's one surface. What the finger has squashed comes first, then the shapes of face and limbs. All who draw, touch
/// or follow the pet read the result, which is worked out only as far as somebody asks.
/// </summary>
public sealed class VivarokSkin
{
    /// <summary>Skin moves in straight lines. A limb that swings far would shrink on its way, so the model has its shape at half of it, too.</summary>
    private const string Halfway = "Halfway";

    private readonly Mesh _model;
    private readonly int[] _dialOfMorph;
    private readonly bool[] _isHalfway;
    private readonly bool[] _hasHalfway;
    private readonly float[] _weights;
    private readonly Action _pose;
    private Vector3[] _soft;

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

    /// <summary>As it is seen now.</summary>
    public Mesh Mesh { get; }

    public Vector3[] Rest => _model.Positions;

    /// <summary>Poses the body from where its soft skin lies now.</summary>
    public void Apply(Pose<Dial> pose, Vector3[] soft)
    {
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] = _dialOfMorph[i] < 0 ? 0 : Weight(i, pose.Values[_dialOfMorph[i]]);
        _soft = soft;
        Mesh.Changed(_pose);
    }

    /// <summary>Where a few vertices are now, for less than the whole skin costs.</summary>
    public void Place(ReadOnlySpan<int> vertices, Span<Vector3> places)
    {
        for (var i = 0; i < vertices.Length; i++)
            places[i] = _soft[vertices[i]];
        for (var morph = 0; morph < _weights.Length; morph++)
        {
            var weight = _weights[morph];
            if (weight == 0)
                continue;
            var ways = _model.Morphs[morph].Positions;
            for (var i = 0; i < vertices.Length; i++)
                places[i] += ways[vertices[i]] * weight;
        }
    }

    private void Pose() => _model.Pose(_weights, _soft, Mesh.Positions, Mesh.Normals);

    private float Weight(int morph, float value)
    {
        if (_isHalfway[morph])
            return Math.Max(0, 1 - Math.Abs(2 * value - 1));
        return _hasHalfway[morph] && value is > 0 and < 1 ? Math.Max(0, 2 * value - 1) : value;
    }

    private static int DialOf(string morph) => Enum.TryParse<Dial>(morph.Replace(Halfway, null, StringComparison.Ordinal), out var dial) ? (int)dial : -1;
}
