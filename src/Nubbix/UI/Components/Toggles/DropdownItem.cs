namespace Nubbix.UI;

public sealed class DropdownItem : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    public float StartPos { get; init; }
    public float EndPoint { get; init; }
    public float Duration { get; init; } = 0.25f;

    /// <summary>Delay before the item slides when its list opens or closes, in milliseconds.</summary>
    public int Delay { get; init; }

    public Task Drop() => Move(EndPoint, Ease.OutBack);
    public Task Rise() => Move(StartPos, Ease.InOutQuad);

    private Task Move(float y, Ease ease)
    {
        _tweens.Kill(Node);
        return _tweens.MoveTo(Node, Node.Position with { Y = y }, Duration).Ease(ease).Delay(Delay / 1000f).Ended;
    }
}
