using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.StairMaster;

namespace Nubbix.UI.MiniGames;

/// <summary>The stair game's UI: the "Click to start" text and the floating points.</summary>
public sealed class StairMasterUI : DataBindingView
{
    private const float RiseTime = 0.5f;

    [Inject] private readonly StairMasterStartGameProvider _start = null!;
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly Camera _camera = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public required RectNode TapToStart { get; init; }

    public static RectNode Template()
    {
        var start = Caption.Template("stairs/start", new Label { Size = 62, Color = Color.White, Outline = Look.Level.Shade(1.5f) });
        (start.Anchor, start.SizeDelta, start.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(680, 90), new Vector2(0, 70));
        return new RectNode("Stairs", new Canvas(), new StairMasterUI { TapToStart = start }, start);
    }

    public void ShowPoints(int points, Vector3 place, bool isCombo)
    {
        var label = new Label
        {
            Text = $"+{points}", Size = isCombo ? 92 : 64, Color = isCombo ? StairEffectManager.Gold : Color.White,
            Outline = isCombo ? StairEffectManager.GoldOutline : Look.Level.Shade(1.5f),
        };
        var text = new RectNode("Points", label) { SizeDelta = new Vector2(200, 130), AnchoredPosition = _camera.ToScreen(place) - Camera.Screen / 2, Scale = new Vector3(0.3f) };
        Node.Add(text);
        _tweens.ScaleTo(text, 1, 0.2f).Ease(Ease.OutBack);
        _tweens.MoveTo(text, text.AnchoredPosition + new Vector2(0, 110), RiseTime);
        _tweens.Fade(label, 0, RiseTime).Ease(Ease.InCubic).OnDone(text.Destroy);
    }

    protected override void OnStart() => BindData(() => _start.IsWaiting && !_game.IsPaused, isWaiting => TapToStart.IsActive = isWaiting);
}
