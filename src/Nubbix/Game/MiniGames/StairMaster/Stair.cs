using System.Numerics;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>One stair with three lanes and the objects on them. A dynamic stair sways from side to side.</summary>
public sealed class Stair(Material icing, bool isDynamic) : Component
{
    /// <summary>World x of the lanes, from left to right on the screen. The model is scaled up to match.</summary>
    public static readonly IReadOnlyList<float> Lanes = [-2.2f, -1, 0.2f];
    public const float Middle = -1, Top = 0.25f;

    private const float Size = 1.2f / 0.73f, HalfWidth = 1.16f * Size, Reach = 0.65f;

    /// <summary>Seconds in which a dynamic stair moves sideways at constant speed, from one turning point to the next.</summary>
    private const float SwayTime = 2;

    /// <summary>World offset from one stair to the next higher one.</summary>
    private static readonly Vector3 Up = new(0, 0.75f, 1.95f);

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly StairsMover _mover = null!;

    private readonly Node?[] _things = new Node?[3];
    private float _sway;

    /// <summary>The friend in this stair's gift box, or null. A stair with a friend ends a stage.</summary>
    public BallController? Companion { get; set; }

    public bool IsStageStair => Companion is not null;

    public IEnumerable<Barrier> Barriers => _things.Select(thing => thing?.Get<Barrier>()).OfType<Barrier>();

    /// <summary>Places an object in a lane from 0 to 2.</summary>
    public void Put(Node thing, int lane)
    {
        _things[lane] = thing;
        thing.Position = new Vector3(Lanes[lane] - Middle, Top, 0);
        Node.Add(thing);
    }

    /// <summary>Positions the stair this many steps above the character.</summary>
    public void Show(float steps) => Node.Position = new Vector3(Middle + _sway, 0, 0) + steps * Up;

    /// <summary>Whether the stair is under this world x.</summary>
    public bool IsUnder(float x) => Math.Abs(x - Node.Position.X) < HalfWidth;

    /// <summary>Returns the object at this world x, or null.</summary>
    public Node? ThingAt(float x) => Array.Find(_things, thing => thing is not null && Math.Abs(Node.Position.X + thing.Position.X - x) < Reach);

    protected override void OnWake()
    {
        var step = Node.Add(_content.Load<Model>("models/stairs/step").Build("Step"));
        (step.Scale, step.Angles) = (new Vector3(Size), new Vector3(0, 180, 0));
        var renderer = step.GetInChildren<MeshRenderer>().First();
        (renderer.Material, renderer.CastsShadow) = (icing, false);
        if (isDynamic)
            Sway(to: 1);
    }

    private void Sway(float to) =>
        _tweens.To(this, _sway, to, SwayTime, x => _sway = x).Ease(Ease.Linear).Follow(_mover.Pace).OnDone(() => Sway(-to));
}
