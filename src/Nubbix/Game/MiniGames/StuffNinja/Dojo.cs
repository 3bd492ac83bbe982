/*
 * Builds the hall and a hanging lantern once, then animates both in each frame: the sun's size
 * follows the scene's own time scale, and the lantern swings with the clock.
 */
using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>The background: an evening hall with a swinging lantern. The sun grows during slow motion.</summary>
public sealed class Dojo : Component
{
    private const float SunGrowth = 0.35f, SunSpeed = 5;
    private const float LanternHeight = 4.4f, LanternSwing = 4;

    private static readonly Vector3 LanternHook = new(2.85f, 6.9f, 1);

    [Inject] private readonly Content _content = null!;

    private Node _sun = null!, _lantern = null!;
    private float _slowness;

    protected override void OnWake()
    {
        _sun = Node.Add(_content.Load<Model>("models/ninja/hall").Build("Hall", castsShadow: false)).Find("Sun")!;
        var lantern = _content.Load<Model>("models/ninja/lantern").Build("Lantern", castsShadow: false);
        (lantern.Position, lantern.Scale) = (new Vector3(0, -LanternHeight, 0), new Vector3(0.88f));
        // The lantern hangs below this node's origin, so rotating the hook swings it like a
        // pendulum.
        _lantern = Node.Add(new Node("Hook", lantern) { Position = LanternHook });
    }

    protected override void OnUpdate()
    {
        // Covers a share of the remaining way to 1 or 0, for example 10% at a Delta of 0.02. The
        // cap at 1 prevents overshooting in a long frame.
        _slowness += ((Scene.TimeScale.Own < 1 ? 1 : 0) - _slowness) * Math.Min(1, SunSpeed * Clock.Delta);
        _sun.Scale = new Vector3(1 + SunGrowth * _slowness);
        _lantern.Angles = new Vector3(0, 0, LanternSwing * MathF.Sin((float)Clock.Time * 1.3f));
    }
}
