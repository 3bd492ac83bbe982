using System.Numerics;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Animates the tweezers: they move to a dirt spot, close on it and then follow it.</summary>
public sealed class CleaningToolController(Node model) : Component
{
    private const float MoveTime = 0.5f, TipTime = 0.2f, LeanPerUnit = 22, MaxLeanDegrees = 48;

    private static readonly Vector3 StartPosition = new(-2.6f, 8.2f, 6.5f);

    [Inject] private readonly Tweens _tweens = null!;

    private readonly MeshRenderer _renderer = model.GetInChildren<MeshRenderer>().First();
    private readonly AudioSource _pluck = new() { Sound = "sounds/bath/pluck", PitchSpread = 0.1f };
    private Dirt? _dirt;

    /// <summary>True while the tweezers move or close; the player can't choose a spot or pull yet.</summary>
    public bool IsAnimating { get; private set; }

    public async Task SetTwezzer(Dirt dirt)
    {
        IsAnimating = true;
        var from = Node.WorldPosition;
        // the target is read every frame, because the spot moves as the pet breathes
        await _tweens.To(this, 0, 1, MoveTime, part => Node.WorldPosition = Vector3.Lerp(from, TipAt(dirt), part)).Ease(Ease.OutQuad);
        if (!IsDestroyed && !dirt.IsDestroyed)
        {
            _dirt = dirt;
            await MoveTips(1);
        }
        IsAnimating = false;
    }

    /// <summary>Opens the tweezers where they are, to wait for the next spot, or after they have returned to their start position.</summary>
    public async Task FinishUseTweezer(bool isReturning)
    {
        _dirt = null;
        if (!isReturning)
        {
            _ = MoveTips(0);
            return;
        }
        IsAnimating = true;
        await _tweens.MoveToWorld(Node, StartPosition, MoveTime).Ease(Ease.InOutQuad);
        await MoveTips(0);
        IsAnimating = false;
    }

    /// <summary>Plays the sound and the jolt of a spot coming off the skin.</summary>
    public void Snatch()
    {
        _pluck.Play();
        _tweens.Punch(model, 0.12f, 0.35f);
    }

    protected override void OnWake()
    {
        Node.Position = StartPosition;
        _renderer.Weights = [0];
        Node.Add(_pluck);
    }

    protected override void OnLateUpdate()
    {
        if (_dirt is { IsDestroyed: false } dirt)
            Node.WorldPosition = TipAt(dirt);
        // tilt the tweezers outwards, or they would cover the face
        var lean = Math.Clamp(-LeanPerUnit * Node.WorldPosition.X, -MaxLeanDegrees, MaxLeanDegrees);
        Node.Rotation = Quaternion.Slerp(Node.Rotation, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(lean)), 1 - MathF.Exp(-8 * Clock.Delta));
    }

    private static Vector3 TipAt(Dirt dirt) => dirt.Node.WorldPosition + new Vector3(0, 0.1f, 0.6f);

    private Tween MoveTips(float to)
    {
        _tweens.Kill(_renderer);
        return _tweens.To(_renderer, _renderer.Weights[0], to, TipTime, weight => _renderer.Weights = [weight]);
    }
}
