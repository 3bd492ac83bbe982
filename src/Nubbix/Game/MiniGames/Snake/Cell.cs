using System.Numerics;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>One cell of the field. It turns honey-coloured under a friend, and shows a dot while it is on the planned path.</summary>
public sealed class Cell(GridPosition position) : Component
{
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private Node _patch = null!, _honey = null!, _point = null!;

    public GridPosition GridPosition => position;

    public CellContent? Content
    {
        get;
        set
        {
            field = value;
            _honey.IsActive = value is SnakeSegment;
        }
    }

    public void ShowPoint(bool show) => _point.IsActive = show;

    /// <summary>Shakes the cell and a gift box on it, to show that they can't be reached.</summary>
    public void Refuse()
    {
        foreach (var part in new[] { _patch, _honey, (Content as Box)?.Node }.OfType<Node>())
        {
            _tweens.Complete(part);
            _tweens.Shake(part, 0.35f, 0.4f);
        }
    }

    protected override void OnWake()
    {
        _patch = Add((position.X + position.Y) % 2 == 0 ? "patch-light" : "patch-dark");
        // the highlight is a separate model, so that the cell's base model stays static and needn't be redrawn
        _honey = Add("patch-honey");
        _honey.Position = new Vector3(0, 0.02f, 0);
        _point = Add("dot");
        _honey.IsActive = _point.IsActive = false;
    }

    private Node Add(string model) => Node.Add(_content.Load<Model>($"models/snake/{model}").Build(model, castsShadow: false));
}
