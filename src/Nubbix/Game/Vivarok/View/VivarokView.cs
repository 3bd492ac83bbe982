using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.Clips;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Vivarok.View;

/// <summary>The pet's model in a scene, with its animator, its soft body and the attachment points for effects and dirt.</summary>
public sealed class VivarokView : Component
{
    /// <summary>Height in mesh units below which vertices are fixed to the floor.</summary>
    private const float SoleHeight = 0.12f;

    /// <summary>Height in mesh units above which vertices move freely.</summary>
    private const float FreeHeight = 1.5f;

    /// <summary>Offset of the gaze target from the nose, in world units, at which the eyes are turned fully.</summary>
    private const float WidestGaze = 5.5f;

    private const int StrainStep = 16;
    private const float FullStrain = 0.5f;

    private static readonly FirmPart Crown = new(new Vector3(0, 5.2f, 0.3f), new Vector3(0.9f, 0.8f, 0.9f));
    private static readonly Vector4 Lashes = new(0.16f, 0.3f, 0.58f, 1);

    [Inject] private readonly Random _random = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly Dictionary<KeyPointType, UpdateableMeshKeyPoint> _keyPoints = [];
    private readonly List<UpdateableMeshKeyPoint> _anchors = [];
    private readonly FirmPart[] _firmParts;
    private readonly Node _body;
    private readonly VivarokSkin _skin;
    private readonly VivarokFace _face;
    private Material _lids = null!;
    private GazeLayer _gaze = null!;
    private IdleMovesLayer _idleMoves = null!;
    private Vector3 _eyeRest;
    private Vector3 _gazeRest;
    private bool _isPrepared;

    public VivarokView(Model model)
    {
        _body = model.Build("Model");
        Renderer = Find("Body").Get<MeshRenderer>()!;
        var mesh = Renderer.Mesh!;
        UpdateableMesh = Renderer.Node.Add(new UpdateableMesh(mesh, MeshConnections.From(mesh, Staticity), _firmParts = FirmParts()));
        _skin = new VivarokSkin(mesh);
        Renderer.Mesh = _skin.Mesh;
        Renderer.Weights = [];
        // the face parts lie so close to the body that only the body needs to cast a shadow
        foreach (var part in _body.GetInChildren<MeshRenderer>())
            part.CastsShadow = part == Renderer;
        _face = new VivarokFace(_skin, _body);
        foreach (var place in _body.Children.Where(part => part.Components.Count == 0))
        {
            var keyPoint = new UpdateableMeshKeyPoint(_skin, place);
            if (Enum.TryParse<KeyPointType>(place.Name, out var type))
                _keyPoints.TryAdd(type, keyPoint);
            else
                _anchors.Add(keyPoint);
        }
        SetSkin(SkinMaterial.Create(SkinPaint.Blue), SkinMaterial.CreateBrows(SkinPaint.Blue));
    }

    public Animator<Dial> Animator { get; private set; } = null!;
    public BlendsController BlendsController { get; private set; } = null!;
    public UpdateableMesh UpdateableMesh { get; }

    /// <summary>The body's renderer; its mesh has the current pose.</summary>
    public MeshRenderer Renderer { get; }

    /// <summary>The node that the pet looks at.</summary>
    public Node? GazeTarget { get; set; }

    /// <summary>The camera node that shows the pet; moved by SetOffset.</summary>
    public Node? Eye { get; set; }

    /// <summary>Name of the idle animation that is playing, if any.</summary>
    public string? IdleMove => _idleMoves.Current;

    public void TryPrepareToUse()
    {
        if (_isPrepared)
            return;
        _isPrepared = true;

        Node.Add(_body).Layer = Node.Layer;
        _gaze = new GazeLayer(_random);
        _idleMoves = new IdleMovesLayer(_random);
        Animator = VivarokAnimator.Create(_random, _gaze, _idleMoves);
        BlendsController = new BlendsController(Animator, Waits, Clock);
        _eyeRest = Eye?.WorldPosition ?? default;
        _gazeRest = GazeTarget?.WorldPosition ?? default;
    }

    /// <summary>Keeps the crown in shape under a hat, so that a pulled forehead lifts the hat instead of growing through it.</summary>
    public void SetHat(bool isWorn) => UpdateableMesh.Data.FirmParts = isWorn ? [.. _firmParts, Crown] : _firmParts;

    public UpdateableMeshKeyPoint? GetKeyPoint(KeyPointType type) => _keyPoints.GetValueOrDefault(type);

    /// <summary>Finds a part or anchor of the model by name; throws if there is none.</summary>
    public Node Find(string part) => _body.Find(part) ?? throw new ArgumentException($"The pet has no {part}", nameof(part));

    /// <summary>Replaces the skin and brow materials, keeping the current grime.</summary>
    public void SetSkin(Material skin, Material brows)
    {
        foreach (var name in new[] { "_DirtMaskFrom", "_DirtMaskTo" })
            skin.Set(name, Renderer.Material.Textures.GetValueOrDefault(name, SkinMaterial.Clean));
        foreach (var name in new[] { "_DirtMaskLerp", "_DirtIntensity" })
        {
            // the model's initial material has no grime values
            if (Renderer.Material.Values.TryGetValue(name, out var value))
                skin.Set(name, value);
        }
        Renderer.Material = skin;
        _lids = skin.Copy();
        // no grime on the lids: washing updates only the body's material, so grime there would never come off
        _lids.Set("_DirtIntensity", 0);
        foreach (var part in new[] { "LeftUpperLid", "LeftLowerLid", "RightUpperLid", "RightLowerLid" })
            Find(part).Get<MeshRenderer>()!.Material = _lids;
        foreach (var part in new[] { "LeftBrow", "RightBrow" })
            Find(part).Get<MeshRenderer>()!.Material = brows;
    }

    public void SetEyes(Material eyes)
    {
        foreach (var part in new[] { "LeftIris", "RightIris" })
            Find(part).Get<MeshRenderer>()!.Material = eyes;
    }

    /// <summary>Shifts the pet and the room on screen by moving the camera, for screens that need the space.</summary>
    public void SetOffset(Vector3 offset) => MoveEye(_eyeRest - offset);

    public void ClearOffset() => MoveEye(_eyeRest);

    protected override void OnWake() => TryPrepareToUse();

    protected override void OnLateUpdate()
    {
        Look();
        Animator.SetFloat(AnimatorFloats.RandomSeed, _random.NextSingle());
        Animator.SetFloat(AnimatorFloats.Strain, Strain());
        Animator.Update(Clock.Delta);

        var pose = Animator.Pose;
        _body.Position = new Vector3(0, pose[Dial.Hop], 0);
        _body.Angles = new Vector3(0, 0, pose[Dial.Roll]);
        _skin.Apply(pose, UpdateableMesh.Data.Vertices);
        _face.Apply(pose, UpdateableMesh);
        // the lashes are visible only when the eyes are shut
        _lids.Set("Mouth", Vector4.Lerp(_lids.Get("Body"), Lashes, Motion.Ramp(pose[Dial.Lids], 0.7f, 0.95f)));
        foreach (var keyPoint in _keyPoints.Values)
            keyPoint.FollowOutwards();
        foreach (var anchor in _anchors)
            anchor.Follow();
    }

    /// <summary>The soft body's deformation from 0 to 1: the root mean square displacement of a sample of vertices.</summary>
    private float Strain()
    {
        if (!UpdateableMesh.IsUpdating)
            return 0;
        var now = UpdateableMesh.CurrentVertices;
        var rest = UpdateableMesh.OriginalVertices;
        var sum = 0f;
        for (var i = 0; i < now.Length; i += StrainStep)
            sum += Vector3.DistanceSquared(now[i], rest[i]);
        return Math.Min(1, MathF.Sqrt(sum * StrainStep / now.Length) / FullStrain);
    }

    private static float Staticity(Vector3 place)
    {
        var height = Math.Clamp((place.Y - SoleHeight) / (FreeHeight - SoleHeight), 0, 1);
        return height == 0 ? 1 : 0.85f * (1 - height) * (1 - height);
    }

    /// <summary>The regions that keep their shape when the body deforms: mouth, eyes, feeler tips and hands.</summary>
    private FirmPart[] FirmParts()
    {
        var (eye, ball, tip, hand) = (new Vector3(0.8f), new Vector3(0.5f), new Vector3(1.54f, 5.9f, 0), new Vector3(2.9f, 1.55f, 1.1f));
        return
        [
            new(Find("TopJaw").Position - new Vector3(0, 0.2f, 0), new Vector3(0.88f, 0.66f, 0.8f)),
            new(Find("LeftEye").Position, eye), new(Find("RightEye").Position, eye),
            new(tip, ball), new(tip with { X = -tip.X }, ball),
            new(hand, ball), new(hand with { X = -hand.X }, ball),
        ];
    }

    private void Look()
    {
        if (GazeTarget is not { IsDestroyed: false } target || GetKeyPoint(KeyPointType.Nose) is not { } nose)
            return;
        var way = target.WorldPosition - nose.Container.WorldPosition;
        // the screen's right is the world's -x
        _gaze.IsHeld = Vector3.Distance(target.WorldPosition, _gazeRest) > 0.3f;
        _gaze.Target = Vector2.Clamp(new Vector2(-way.X, way.Y) / WidestGaze, -Vector2.One, Vector2.One);
    }

    private void MoveEye(Vector3 position)
    {
        if (Eye is null)
            return;
        _tweens.Kill(Eye);
        if (Clock.IsSmooth)
            _tweens.MoveToWorld(Eye, position, 0.2f);
        else
            Eye.WorldPosition = position;
    }
}
