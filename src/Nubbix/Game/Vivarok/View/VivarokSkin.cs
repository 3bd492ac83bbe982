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
    private readonly List<int> _seats = [];
    private Vector3[] _soft;
    private Vector3[] _softSeats = [];
    private Mesh? _seatsModel;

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

    /// <summary>Where the vertices are now that somebody has asked for with Seat.</summary>
    public Vector3[] Seats { get; private set; } = [];

    /// <summary>For what sits on the skin and follows it in every frame, also while nobody sees the rest: the vertices' places among the seats.</summary>
    public int[] Seat(IEnumerable<int> vertices)
    {
        _seatsModel = null;
        return [.. vertices.Select(vertex =>
        {
            if (_seats.IndexOf(vertex) is >= 0 and var known)
                return known;
            _seats.Add(vertex);
            return _seats.Count - 1;
        })];
    }

    /// <summary>Poses the body from where its soft skin lies now.</summary>
    public void Apply(Pose<Dial> pose, Vector3[] soft)
    {
        for (var i = 0; i < _weights.Length; i++)
            _weights[i] = _dialOfMorph[i] < 0 ? 0 : Weight(i, pose.Values[_dialOfMorph[i]]);
        _soft = soft;
        Mesh.Changed(_pose);
        PoseSeats();
    }

    private void Pose() => _model.Pose(_weights, _soft, Mesh.Positions, Mesh.Normals);

    private void PoseSeats()
    {
        if (_seatsModel is null)
        {
            (Seats, _softSeats) = (new Vector3[_seats.Count], new Vector3[_seats.Count]);
            _seatsModel = new Mesh { Positions = Few(_model.Positions), Normals = [], Indices = [], Morphs = [.. _model.Morphs.Select(morph => new MorphTarget(morph.Name, Few(morph.Positions)))] };
        }
        for (var i = 0; i < _softSeats.Length; i++)
            _softSeats[i] = _soft[_seats[i]];
        _seatsModel.Move(_weights, _softSeats, Seats);

        Vector3[] Few(Vector3[] all) => [.. _seats.Select(vertex => all[vertex])];
    }

    private float Weight(int morph, float value)
    {
        if (_isHalfway[morph])
            return Math.Max(0, 1 - Math.Abs(2 * value - 1));
        return _hasHalfway[morph] && value is > 0 and < 1 ? Math.Max(0, 2 * value - 1) : value;
    }

    private static int DialOf(string morph) => Enum.TryParse<Dial>(morph.Replace(Halfway, null, StringComparison.Ordinal), out var dial) ? (int)dial : -1;
}
