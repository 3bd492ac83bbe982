using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The box in which the next friend sleeps.</summary>
public sealed class Box : CellContent
{
    private readonly GiftBox _gift = new();

    /// <summary>All that can be seen of it, which hides more than its own cell.</summary>
    public Collider Collider { get; } = new(Form.Box(new Vector3(1.3f, 1.4f, 1.3f), new Vector3(0, 0.7f, 0)));

    public void Open() => _gift.Open();

    /// <summary>Closed again, with somebody else in it.</summary>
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
