using System.Numerics;

namespace Nubbix.UI.MiniGames;

public enum SnakeHint { TapToStart, CollectTheBox, TapToTurn }

/// <summary>Shows the snake game's hint text at the bottom of the screen.</summary>
public sealed class SnakeUI : Component
{
    private static readonly Dictionary<SnakeHint, string> Texts = new()
    {
        [SnakeHint.TapToStart] = "snake/start", [SnakeHint.CollectTheBox] = "snake/collect", [SnakeHint.TapToTurn] = "snake/turn",
    };

    private readonly Dictionary<SnakeHint, RectNode> _hints = [];

    public static RectNode Template() => new("Snake", new Canvas(), new SnakeUI());

    public void Show(SnakeHint? shown)
    {
        foreach (var (hint, text) in _hints)
            text.IsActive = hint == shown;
    }

    protected override void OnWake()
    {
        foreach (var (hint, key) in Texts)
        {
            var text = Caption.Template(key, new Label { Size = 62, Color = Color.White, Outline = Look.Level.Shade(1.5f) });
            (text.Anchor, text.SizeDelta, text.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(680, 90), new Vector2(0, 130));
            _hints[hint] = Node.Add(text);
        }
        Show(null);
    }
}
