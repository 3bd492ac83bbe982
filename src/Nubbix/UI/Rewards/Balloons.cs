using System.Numerics;

namespace Nubbix.UI.Rewards;

/// <summary>Three balloons for each of the pet's paws. They rise and sink with the pet, and sway a little.</summary>
public sealed class Balloons : Component
{
    private const float Size = 168;

    private const float Feet = -492;

    /// <summary>Where the paw on the screen's right holds the strings, relative to the pet's feet, in UI units.</summary>
    private static readonly Vector2 Paw = new(188, 208);

    /// <summary>Colour, knot position and scale of each balloon, back to front.</summary>
    private static readonly (string Colour, Vector2 Knot, float Size)[] All =
    [
        ("red", new(-252, 254), 1), ("blue", new(-284, 144), 0.95f), ("yellow", new(-226, 52), 0.95f),
        ("green", new(256, 272), 1), ("pink", new(282, 160), 0.97f), ("orange", new(226, 66), 0.95f),
    ];

    /// <summary>Draws a string with soft edges, which antialiases it when rotated.</summary>
    private static readonly Shader Thread = new("thread", """
        void paint(inout vec4 color)
        {
            color *= 1.0 - smoothstep(0.4, 1.0, abs(2.0 * uv.x - 1.0));
        }
        """);

    private readonly List<(RectNode Balloon, RectNode Thread, Vector2 Knot)> _flying = [];

    public float PetSize { get; set; } = 1;
    public float Lift { set => Rect.AnchoredPosition = new Vector2(0, value); }

    public RectNode Template()
    {
        var node = new RectNode("Balloons", this);
        foreach (var (colour, knot, size) in All)
        {
            var thread = new RectNode("String", new Image { Material = new Material(Thread) }) { Pivot = new Vector2(0.5f, 1) };
            var balloon = new RectNode(colour, new Image { Picture = $"pictures/gifts/balloon-{colour}", KeepsAspect = true })
                { SizeDelta = new Vector2(Size * size), Pivot = new Vector2(0.5f, 0.03f) };
            node.Add(thread);
            node.Add(balloon);
            _flying.Add((balloon, thread, knot));
        }
        return node;
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < _flying.Count; i++)
        {
            var (balloon, thread, rest) = _flying[i];
            var sway = MathF.Sin((float)Clock.Time * 1.3f + i * 1.7f);
            var knot = rest + new Vector2(5 * sway, 0);
            balloon.AnchoredPosition = thread.AnchoredPosition = knot;
            balloon.Angles = new Vector3(0, 0, -rest.X * 0.03f + 3 * sway);
            var way = new Vector2(MathF.CopySign(Paw.X, rest.X), Paw.Y) * PetSize + new Vector2(0, Feet) - knot;
            thread.SizeDelta = new Vector2(7, way.Length());
            thread.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.X, -way.Y)));
        }
    }
}
