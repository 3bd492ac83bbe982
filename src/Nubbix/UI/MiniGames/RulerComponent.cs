using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Three ruler icons in the plank game; each landed plank uses up one. All three are restored each time the row is shown.</summary>
public sealed class RulerComponent : Component
{
    private const int Count = 3;

    private readonly Surface[] _rulers = [.. Enumerable.Range(0, Count).Select(_ => new Surface { Radius = 8, LipHeight = 4, IsTouchable = false })];
    private readonly InvokableEvent _onRulerStart = new(), _onRulerEnd = new();
    private int _countRulers = Count;

    public Event OnRulerStart => _onRulerStart;
    public Event OnRulerEnd => _onRulerEnd;

    public RectNode Template()
    {
        var node = new RectNode("Rulers", this) { IsActive = false };
        foreach (var (i, surface) in _rulers.Index())
        {
            var ruler = node.Add(new RectNode("Ruler", surface) { SizeDelta = new Vector2(32, 96), AnchoredPosition = new Vector2(40 * (i - 1), 0) });
            for (var mark = -2; mark <= 2; mark++)
                ruler.Add(new RectNode("Mark", new Image { Color = Look.Ink }) { SizeDelta = new Vector2(mark % 2 == 0 ? 18 : 10, 3), Pivot = new Vector2(0, 0.5f), AnchoredPosition = new Vector2(-14, 15 * mark + 2) });
        }
        return node;
    }

    public void DecreaseCountRuler()
    {
        if (_countRulers == 0)
            return;
        _rulers[--_countRulers].Color = Look.Off;
        CheckIsLastRuler();
    }

    public void CheckIsLastRuler()
    {
        if (_countRulers == 0)
            _onRulerEnd.Invoke();
    }

    protected override void OnEnable()
    {
        _countRulers = Count;
        foreach (var ruler in _rulers)
            ruler.Color = Look.Mood;
        _onRulerStart.Invoke();
    }
}
