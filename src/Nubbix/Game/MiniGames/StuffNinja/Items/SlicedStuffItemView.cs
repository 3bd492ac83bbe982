using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>A sliced item: pieces that fly apart across the swipe, a splash behind them, and drops along the swipe.</summary>
public sealed class SlicedStuffItemView(StuffItemConfig config) : Component
{
    /// <summary>The pieces' initial tilt in degrees, which shows their inside, and their further rotation in radians per second.</summary>
    private const float Opening = 34, OpeningSpeed = 0.8f;

    private const float SplashForce = 2.4f, Hop = 1.6f, FirstGap = 0.16f;
    private const float SplashDepth = 0.9f, SplashTime = 0.09f, DryingTime = 0.6f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Random _random = null!;
    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Each item has its own source, so that the sounds of items sliced together overlap.</summary>
    private readonly AudioSource _sound = new() { Sound = config.Type == StuffItemType.Danger ? "sounds/ninja/burr" : "sounds/ninja/cut", Volume = 0.7f, PitchSpread = 0.1f };

    private readonly List<(Body Body, Vector3 Place)> _parts = [];
    private Node _splash = null!;
    private ParticleSystem _drops = null!;

    /// <summary>Replaces the whole item with its pieces. The model is cut across its x axis, and is rotated so that the cut follows the swipe.</summary>
    public void Activate(Node whole, Vector3 viewDirection, Vector3 sliceDirection)
    {
        var across = Vector3.Normalize(Vector3.Cross(viewDirection, sliceDirection));
        var now = Vector3.Transform(Vector3.UnitX, whole.WorldRotation);
        Node.WorldPosition = whole.WorldPosition;
        Node.WorldRotation = Turn(now, Vector3.Dot(now, across) < 0 ? -across : across) * whole.WorldRotation;
        foreach (var (part, rest) in _parts)
            (part.Node.Position, part.Node.Rotation) = (rest, Quaternion.Identity);
        Node.IsActive = true;

        foreach (var (part, _) in _parts)
            Release(part, viewDirection);
        Splash(viewDirection, sliceDirection);
        _sound.Play();
    }

    public bool IsAbove(float height) => _parts.Exists(part => part.Body.Node.WorldPosition.Y > height);

    protected override void OnWake()
    {
        var model = Node.Add(_content.Load<Model>($"models/ninja/{config.Id}-cut").Build(castsShadow: false));
        foreach (var part in model.Children)
        {
            if (part.Name == "Splash")
                _splash = part;
            else
                _parts.Add((part.Add(new Body(Form.Ball(0.5f)) { IsSolid = false }), part.Position));
        }
        var jelly = _splash.Get<MeshRenderer>()!.Mesh!.Colors![0];
        _drops = new ParticleSystem
        {
            Mesh = _content.Load<Model>("models/ninja/drop").Parts[0].Mesh, Material = new Material(Shader.Clay) { Gloss = 0.8f, Glow = 0.3f }, Color = new Color(jelly.X, jelly.Y, jelly.Z),
            PlaysOnStart = false, Burst = 9, Life = (0.5f, 0.9f), Speed = (2.5f, 7), Cone = 55, Size = (0.1f, 0.26f), Gravity = Bodies.Gravity, SizeOverLife = life => 1 - life * life,
        };
        Node.Add(new Node("Drops", _drops));
        Node.Add(_sound);
    }

    private void Release(Body part, Vector3 viewDirection)
    {
        var away = part.Node.WorldPosition - Node.WorldPosition;
        away -= Vector3.Dot(away, viewDirection) * viewDirection;
        if (away.Length() < 0.01f)
            return; // a piece at the centre has no outward direction and just falls
        away = Vector3.Normalize(away);
        var hinge = Vector3.Cross(away, viewDirection);
        part.Node.WorldRotation = Quaternion.CreateFromAxisAngle(hinge, float.DegreesToRadians(Opening)) * part.Node.WorldRotation;
        part.Node.WorldPosition += away * FirstGap;
        part.Velocity = away * SplashForce + new Vector3(0, Hop, 0);
        part.AngularVelocity = hinge * OpeningSpeed;
    }

    private void Splash(Vector3 viewDirection, Vector3 sliceDirection)
    {
        _splash.WorldPosition = Node.WorldPosition + viewDirection * SplashDepth;
        _splash.WorldRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, _random.NextSingle() * MathF.Tau);
        _splash.Scale = new Vector3(0.6f);
        _tweens.Kill(_splash);
        _tweens.Sequence(_splash).Append(_tweens.ScaleTo(_splash, 1.15f, SplashTime)).Append(_tweens.ScaleTo(_splash, 0, DryingTime).Ease(Ease.InCubic)).Follow(Scene.TimeScale);

        _drops.Node.WorldRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-sliceDirection.X, sliceDirection.Y));
        _drops.Play();
    }

    /// <summary>Returns the shortest rotation from one unit vector to another.</summary>
    private static Quaternion Turn(Vector3 from, Vector3 to) => Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));
}
