using System.Numerics;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>One stair with three lanes, and what lies on them. Some sway from side to side.</summary>
public sealed class Stair(Material icing, bool isDynamic) : Component
{
    /// <summary>The lanes in the world, from left to right on the screen; the model's own lie closer together.</summary>
    public static readonly IReadOnlyList<float> Lanes = [-2.2f, -1, 0.2f];
    public const float Middle = -1, Top = 0.25f;

    private const float Size = 1.2f / 0.73f, HalfWidth = 1.16f * Size, Reach = 0.65f;
    private const float SwayTime = 4;

    /// <summary>From one stair to the next higher one.</summary>
    private static readonly Vector3 Up = new(0, 0.75f, 1.95f);

    [Inject] private readonly Content _content = null!;

    private readonly Node?[] _things = new Node?[3];
    private double _born;

    /// <summary>A friend sleeps on it, and a stage ends.</summary>
    public bool IsStageStair { get; set; }

    public IEnumerable<Barrier> Barriers => _things.Select(thing => thing?.Get<Barrier>()).OfType<Barrier>();

    /// <summary>In one of the lanes.</summary>
    public void Put(Node thing, int lane)
    {
        _things[lane] = thing;
        thing.Position = new Vector3(Lanes[lane] - Middle, Top, 0);
        Node.Add(thing);
    }

    /// <summary>So many steps above the companion.</summary>
    public void Show(float steps) => Node.Position = new Vector3(Middle + Sway(), 0, 0) + steps * Up;

    /// <summary>Whether somebody who comes down there finds ground.</summary>
    public bool IsUnder(float x) => Math.Abs(x - Node.Position.X) < HalfWidth;

    /// <summary>What he comes down on, if not on the icing.</summary>
    public Node? ThingAt(float x) => Array.Find(_things, thing => thing is not null && Math.Abs(Node.Position.X + thing.Position.X - x) < Reach);

    protected override void OnWake()
    {
        _born = Clock.Time;
        var step = Node.Add(_content.Load<Model>("models/stairs/step").Build("Step"));
        (step.Scale, step.Angles) = (new Vector3(Size), new Vector3(0, 180, 0));
        var renderer = step.GetInChildren<MeshRenderer>().First();
        (renderer.Material, renderer.CastsShadow) = (icing, false);
    }

    private float Sway() => isDynamic ? MathF.Sin((float)(Clock.Time - _born) * MathF.Tau / SwayTime) : 0;
}
