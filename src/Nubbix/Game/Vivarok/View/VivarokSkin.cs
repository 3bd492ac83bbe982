using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// The pet's one surface. What the finger has squashed comes first, then the shapes of face and limbs; the result is
/// written once a frame, and all who draw, touch or follow the pet read it.
public sealed class VivarokSkin
{
    private readonly Mesh _model;
    private readonly int[] _dialOfMorph;
    private readonly float[] _weights;

    public VivarokSkin(Mesh model)
    {
        _model = model;
        Mesh = new Mesh
        {
            Name = model.Name, Positions = [.. model.Positions], Normals = [.. model.Normals], Indices = model.Indices,
            Colors = model.Colors, Occlusion = model.Occlusion, TextureCoordinates = model.TextureCoordinates,
        };
        _dialOfMorph = [.. model.Morphs.Select(morph => Enum.TryParse<Dial>(morph.Name, out var dial) ? (int)dial : -1)];
        _weights = new float[model.Morphs.Count];
    }

    /// As it is seen now.
    public Mesh Mesh { get; }

    public Vector3[] Rest => _model.Positions;

    /// Poses the body from where its soft skin lies now.
    public void Apply(Pose<Dial> pose, ReadOnlySpan<Vector3> soft)
    {
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] = _dialOfMorph[i] < 0 ? 0 : pose.Values[_dialOfMorph[i]];
        _model.Pose(_weights, soft, Mesh.Positions, Mesh.Normals);
        Mesh.Changed();
    }
}
