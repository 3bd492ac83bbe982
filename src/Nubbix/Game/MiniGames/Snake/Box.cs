using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The gift box that holds the next friend.</summary>
public sealed class Box : CellContent
{
    private readonly GiftBox _gift = new();

    /// <summary>Tap collider around the whole visible box, which covers more than its own cell.</summary>
    public Collider Collider { get; } = new(Form.Box(new Vector3(1.3f, 1.4f, 1.3f), new Vector3(0, 0.7f, 0)));

    public void Open() => _gift.Open();

    /// <summary>Shows the box, closed, on a cell.</summary>
    public void PutAt(Cell cell)
    {
        SetCell(cell);
        Node.Position = cell.Node.Position;
        Node.IsActive = true;
        _gift.Close();
    }

    public void Hide()
    {
        Leave();
        Node.IsActive = false;
    }

    protected override void OnWake()
    {
        Node.Add(Collider);
        Node.Add(new Node("Gift", _gift) { Scale = new Vector3(0.8f), Angles = new Vector3(-12, 192, 0) });
        Node.IsActive = false;
    }
}
