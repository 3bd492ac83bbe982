using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>A gift box with a friend inside, and the flags that appear when it is opened.</summary>
public sealed class BoxSetUp : Component
{
    private static readonly Vector3[] FlagPlaces = [new(-3, 0, -3), new(-3, 0, 3), new(3, 0, 3)];

    private readonly GiftBox _box = new();
    private readonly List<Node> _flags = [];

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public void Open()
    {
        _box.Open();
        foreach (var (number, flag) in _flags.Index())
            _tweens.ScaleTo(flag, 1, 0.5f).Ease(Ease.OutBack).Delay(GiftBox.CollapseTime + number * 0.12f).Follow(Scene.TimeScale);
    }

    protected override void OnWake()
    {
        Node.Add(new Node("Box", _box) { Scale = new Vector3(2.7f), Angles = new Vector3(0, 135, 0) });
        foreach (var place in FlagPlaces)
        {
            var flag = Node.Add(_content.Load<Model>("models/plank/flag").Build("Flag"));
            (flag.Position, flag.Scale, flag.Angles) = (place, Vector3.Zero, new Vector3(0, 135, 0));
            _flags.Add(flag);
        }
    }
}
