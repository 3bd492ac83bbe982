using System.Globalization;
using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>How far a stage has come: it fills from its own number to the next one's, past two stars.</summary>
public sealed class MinigameProgressBar : Component
{
    private const float Width = 330, Height = 28;

    private static readonly float[] StarsAt = [0.3f, 0.6f];

    [Inject] private readonly Tweens _tweens = null!;

    private readonly RectNode _filler = new("Filler", new Surface { Color = Look.Mood, LipHeight = 0, HasShadow = false, Radius = 14 }) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f) };
    private readonly Image[] _stars = [.. StarsAt.Select(_ => new Image { Picture = "pictures/icons/star", KeepsAspect = true })];
    private readonly Label _level = Number(Color.White);
    private readonly Label _nextLevel = Number(Look.Ink);
    private int _levelSize = 1;
    private int _steps;
    private int _number = 1;

    public static RectNode Template() => new("Stage", new MinigameProgressBar()) { SizeDelta = new Vector2(Width, Height) };

    /// <summary>Steps in each stage from now on.</summary>
    public void SetSize(int size)
    {
        _levelSize = Math.Max(size, 1);
        if (_steps >= _levelSize)
            _steps = 0;
        Show(0.15f);
    }

    public async void TryAddScore()
    {
        _steps++;
        Show(0.2f);
        if (_steps < _levelSize)
            return;
        (_steps, _number) = (0, _number + 1);
        await Waits.Delay(0.4);
        Show(0.15f);
    }

    protected override void OnWake()
    {
        var bar = (RectNode)Node;
        bar.Add(new RectNode("Track", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 20, HasShine = false }) { SizeDelta = new(Width + 20, Height + 12) });
        bar.Add(_filler);
        foreach (var (star, place) in _stars.Zip(StarsAt))
            bar.Add(new RectNode("Star", star) { Anchor = new(place, 0.5f), SizeDelta = new(50) });
        bar.Add(Badge("Level", _level, Look.Mood, -1));
        bar.Add(Badge("Next level", _nextLevel, Look.Panel, 1));
        Show(0);
    }

    private void Show(float seconds)
    {
        var part = Math.Min(1, _steps / (float)_levelSize);
        _tweens.Kill(_filler);
        _tweens.SizeTo(_filler, new Vector2(Width * part, Height), seconds);
        foreach (var (star, place) in _stars.Zip(StarsAt))
            star.Color = part >= place ? Color.Hex("FFE27A") : Look.Off;
        _level.Text = _number.ToString(CultureInfo.InvariantCulture);
        _nextLevel.Text = (_number + 1).ToString(CultureInfo.InvariantCulture);
    }

    private static Label Number(Color color) => new() { Size = 34, Color = color };

    private static RectNode Badge(string name, Label number, Color face, int side) =>
        new(name, new Surface { Color = face, Radius = 28 }, new RectNode("Number", number) { SizeDelta = new(56) }) { SizeDelta = new(56), AnchoredPosition = new(side * (Width / 2 + 24), 0) };
}
