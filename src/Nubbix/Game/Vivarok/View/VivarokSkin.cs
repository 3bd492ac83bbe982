using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>
/// The pet's one surface. What the finger has squashed comes first, then the shapes of face and limbs; the result is
/// written once a frame, and all who draw, touch or follow the pet read it.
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
    }

    /// <summary>As it is seen now.</summary>
    public Mesh Mesh { get; }

    public Vector3[] Rest => _model.Positions;

    /// <summary>Poses the body from where its soft skin lies now.</summary>
    public void Apply(Pose<Dial> pose, ReadOnlySpan<Vector3> soft)
    {
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] = _dialOfMorph[i] < 0 ? 0 : Weight(i, pose.Values[_dialOfMorph[i]]);
        _model.Pose(_weights, soft, Mesh.Positions, Mesh.Normals);
        Mesh.Changed();
    }

    private float Weight(int morph, float value)
    {
        if (_isHalfway[morph])
            return Math.Max(0, 1 - Math.Abs(2 * value - 1));
        return _hasHalfway[morph] && value is > 0 and < 1 ? Math.Max(0, 2 * value - 1) : value;
    }

    private static int DialOf(string morph) => Enum.TryParse<Dial>(morph.Replace(Halfway, null, StringComparison.Ordinal), out var dial) ? (int)dial : -1;
}
