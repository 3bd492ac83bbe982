using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>A plank, which grows upright from a roof and then tips over.</summary>
public sealed class Strap : Component
{
    private const float TipLength = 1.33f, FallDepth = 45, FallTime = 1.6f;

    private static readonly Vector3 Upright = new(90, 0, 0);

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly Ruler _ruler = new();
    private Node _board = null!;

    public float Size { get; private set; }

    /// <summary>Maximum length in world units.</summary>
    public float MaxSize { get; set; } = float.PositiveInfinity;
    public bool HasStopped => Size >= MaxSize;

    /// <summary>World position of the far end once the plank has tipped over.</summary>
    public Vector3 End => Node.ToWorld(new Vector3(0, 0, -Size));

    public void ExtrudeStrap(float by) => Show(Math.Min(Size + by, MaxSize));

    public void ResetStrap() => Show(0);

    /// <summary>Plays a short elastic wobble: the plank has stopped growing, or has been tapped too early.</summary>
    public void Jolt()
    {
        _board.Scale = new Vector3(1.3f, 1, 1);
        _tweens.ScaleTo(_board, 1, 0.35f).Ease(Ease.OutElastic).Follow(Scene.TimeScale);
    }

    /// <summary>Hides the ruler and tips the plank over.</summary>
    public Task RotateStrap(float seconds)
    {
        _ruler.Node.IsActive = false;
        return _tweens.TurnTo(_board, Vector3.Zero, seconds).Ease(Ease.OutBounce).Follow(Scene.TimeScale).Ended;
    }

    /// <summary>Drops the plank into the fog and destroys it.</summary>
    public void Fall()
    {
        _tweens.MoveTo(Node, Node.Position - new Vector3(0, FallDepth, 0), FallTime).Ease(Ease.InQuad).Follow(Scene.TimeScale).OnDone(Node.Destroy);
        _tweens.TurnTo(_board, new Vector3(-70, 0, 0), FallTime).Ease(Ease.Linear).Follow(Scene.TimeScale);
    }

    protected override void OnWake()
    {
        _board = Node.Add(_content.Load<Model>("models/plank/board").Build("Board"));
        _board.Angles = Upright;
        // the ruler is on the side that faces the camera while the plank is upright
        _board.Add(new Node("Ruler", _ruler) { Position = new Vector3(0, 0.1f, 0), Angles = new Vector3(0, 0, 180) });
        ResetStrap();
    }

    private void Show(float size)
    {
        Size = size;
        _board.IsActive = size > 0;
        _board.Find("Wood")!.Scale = new Vector3(1, 1, size);
        var tip = _board.Find("Tip")!;
        (tip.Position, tip.Scale) = (new Vector3(0, 0, -size), new Vector3(1, 1, Math.Min(1, size / TipLength)));
        _ruler.Length = size;
    }
}
