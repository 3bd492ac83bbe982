using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The shower, a small rain cloud on a hose. It stays above the screen until there is enough foam, and sways when moved.</summary>
public sealed class ShowerView(ParticleSystem rain, Collider cloud) : Component
{
    private const float HiddenOffset = 7.5f, Pace = 13, MaxLeanDegrees = 22;

    /// <summary>The shower's position when shown, in world units.</summary>
    public static readonly Vector3 InitialPosition = new(0, 8.3f, 5);

    [Inject] private readonly Tweens _tweens = null!;

    private Vector3? _target;
    private float _lean;

    /// <summary>Collider for grabbing the shower; enabled only while it is shown.</summary>
    public Collider ShowerCollider => cloud;
    public Vector3 Position => Node.WorldPosition;

    public void Show()
    {
        cloud.Enabled = true;
        Glide(InitialPosition, 0.6f, Ease.OutBack);
    }

    public void Hide()
    {
        cloud.Enabled = false;
        Glide(InitialPosition + new Vector3(0, HiddenOffset, 0), 0.6f, Ease.InOutQuad);
    }

    public void Grab()
    {
        _tweens.Kill(Node);
        _target = Position;
        rain.Play();
    }

    /// <summary>Sets the position that the shower follows smoothly.</summary>
    public void DragTo(Vector2 place) => _target = new Vector3(place, InitialPosition.Z);

    /// <summary>Stops the rain. Completes when the shower is back at its initial position.</summary>
    public Task Release()
    {
        _target = null;
        rain.Stop();
        return Glide(InitialPosition, 1, Ease.OutBack).Ended;
    }

    protected override void OnWake()
    {
        cloud.Enabled = false;
        Node.Position = InitialPosition + new Vector3(0, HiddenOffset, 0);
    }

    protected override void OnUpdate()
    {
        if (Clock.Delta <= 0)
            return;
        var before = Position;
        if (_target is { } target)
            Node.WorldPosition = Vector3.Lerp(before, target, 1 - MathF.Exp(-Pace * Clock.Delta));
        var speed = (Position.X - before.X) / Clock.Delta;
        _lean = float.Lerp(_lean, Math.Clamp(speed * 2.5f, -MaxLeanDegrees, MaxLeanDegrees), 1 - MathF.Exp(-6 * Clock.Delta));
        Node.Angles = new Vector3(0, 0, _lean + 1.5f * MathF.Sin(1.6f * (float)Clock.Time));
    }

    private Tween Glide(Vector3 to, float seconds, Ease ease)
    {
        _tweens.Kill(Node);
        return _tweens.MoveTo(Node, to, seconds).Ease(ease);
    }
}
