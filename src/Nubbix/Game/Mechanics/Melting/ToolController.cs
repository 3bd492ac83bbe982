using System.Numerics;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>The melting tool, a small sun on a stick. It hovers above the pointer and heats the jelly there.</summary>
public sealed class ToolController(Node sun, ParticleSystem drops) : Component
{
    /// <summary>Shape of the flattened dome that approximates the jelly when placing the heat point.</summary>
    private const float CircleRadius = 1.9f, Flattening = 1.15f;

    /// <summary>Scales the dome's depth so that the heat point lies inside the jelly and also reaches the part behind the food.</summary>
    private const float Depth = 0.7f;

    private const float MinSpeed = 9, StickAngle = -62;

    private static readonly Vector3 Centre = new(0, 1.45f, 0);

    /// <summary>Offset from the heat point to the sun, high enough not to hide the melting.</summary>
    private static readonly Vector3 BurnerOffset = new(-0.4f, 2.1f, 1.4f);
    private static readonly Vector3 Rest = new(-1.5f, 5.4f, 1.5f);

    [Inject] private readonly HeatPad _pad = null!;
    [Inject] private readonly Melter _melter = null!;
    [Inject] private readonly Camera _camera = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly AudioSource _sound = new() { Sound = "sounds/grill/melt", Loop = true };
    private readonly Node _face = sun.Find("Face")!;
    private bool _isFinished;

    protected override void OnWake()
    {
        Node.Position = Rest;
        Node.Add(_sound);
        _melter.OnFinishMelt.AddListener(Finish, Lifetime);
    }

    protected override void OnUpdate()
    {
        // the stick points off screen, and the sun's face stays upright
        var turn = StickAngle + 8 * MathF.Sin(0.8f * (float)Clock.Time);
        (sun.Angles, _face.Angles) = (new Vector3(0, 0, turn), new Vector3(0, 0, -turn));
        var heat = _isFinished || _pad.Finger is not { } finger ? null : OnJelly(_camera.ScreenRay(finger));
        Warm(heat is not null);
        var target = heat is { } place ? place + BurnerOffset : Rest + new Vector3(0, 0.15f * MathF.Sin(1.9f * (float)Clock.Time), 0);
        // the tool follows faster the farther it lags behind
        var way = target - Node.Position;
        var speed = Math.Max(MathF.Exp(way.Length()) / 2, MinSpeed);
        Node.Position += way * (1 - MathF.Exp(-speed * Clock.Delta));
        if (heat is null)
            _melter.Cool();
        else
            _melter.HeatPoint = drops.Node.WorldPosition = Node.Position - BurnerOffset;
    }

    /// <summary>The point of the dome under the pointer, or the nearest point of its rim.</summary>
    private static Vector3? OnJelly(Ray ray)
    {
        if (ray.ToPlane(Centre, Vector3.UnitZ) is not { } distance)
            return null;
        var way = ray.At(distance) - Centre;
        var length = MathF.Sqrt(way.X * way.X + Flattening * way.Y * way.Y);
        way *= Math.Min(1, CircleRadius / Math.Max(length, 0.001f));
        return Centre + way with { Z = Depth * MathF.Sqrt(Math.Max(0, CircleRadius * CircleRadius - way.X * way.X - Flattening * way.Y * way.Y)) };
    }

    private void Warm(bool isWarm)
    {
        if (isWarm == _sound.IsPlaying)
            return;
        if (isWarm)
        {
            _sound.Play();
            drops.Play();
        }
        else
        {
            _sound.Stop();
            drops.Stop();
        }
    }

    private void Finish()
    {
        _isFinished = true;
        _tweens.ScaleTo(Node, 0, 0.5f).Ease(Ease.InBack);
    }
}
