using System.Globalization;
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Services.Audio;

namespace Nubbix.UI.MiniGames;

/// <summary>Shows the result's title and counts up the score inside a star.</summary>
public sealed class StageCompletedPanel(MiniGameResult result, bool isWin) : MiniGameRewardBasePanel
{
    private const float AppearanceDuration = 0.6f;
    private const float ScoreIncreaseDuration = 1.2f;
    private const int MaxTicks = 10;

    private readonly Label _scoreText = new() { Text = "0", Size = 116, Color = Color.White, Outline = Color.Hex("B35A00"), Fits = true };

    [Inject] private readonly IAudioService _audio = null!;

    private AudioSource? _tick;

    public RectNode Template()
    {
        var title = Caption.Template(isWin ? "result/win" : "result/fail",
            new Label { Size = 76, Color = result.Multiplier > 1 ? Color.Hex("FFE27A") : Color.White, Outline = Look.Level.Shade(2.6f), Fits = true });
        (title.SizeDelta, title.AnchoredPosition) = (new Vector2(660, 110), new Vector2(0, 214));
        var best = Caption.Template("play/best", new Label { Size = 40, Color = Color.White, Outline = Look.Level.Shade(2.6f) }, new { score = result.BestScore });
        (best.SizeDelta, best.AnchoredPosition) = (new Vector2(500, 60), new Vector2(0, -196));
        return new RectNode("Stage", this, title,
            new RectNode("Star", new Image { Picture = "pictures/gifts/star", KeepsAspect = true }) { SizeDelta = new Vector2(350) },
            new RectNode("Score", _scoreText) { SizeDelta = new Vector2(250, 150), AnchoredPosition = new Vector2(0, -12) }, best)
            { AnchoredPosition = new Vector2(0, 364), IsActive = false };
    }

    public override async Task Show(Waits waits)
    {
        Node.IsActive = true;
        Node.Scale = Vector3.Zero;
        await waits.Await(Tweens.ScaleTo(Node, 1, AppearanceDuration).Ease(Ease.OutBounce).Ended);
        waits.Forget(TickAlong(waits));
        await waits.Await(Tweens.Count(_scoreText, 0, result.Score, ScoreIncreaseDuration).Ended);
    }

    protected override void OnStart() => _tick = _audio.GetSource("count", Lifetime);

    /// <summary>Plays ticks while the score counts up, each a semitone higher.</summary>
    private async Task TickAlong(Waits waits)
    {
        if (_tick is not { } tick)
            return;
        var ticks = Math.Min(result.Score, MaxTicks);
        for (var i = 0; i < ticks; i++)
        {
            tick.Pitch = MathF.Pow(2, i / 12f);
            tick.Play();
            await waits.Delay(ScoreIncreaseDuration / ticks);
        }
    }

    public override Task CompleteShow()
    {
        Tweens.Kill(Node);
        Tweens.Kill(_scoreText);
        Node.Scale = Vector3.One;
        _scoreText.Text = result.Score.ToString(CultureInfo.InvariantCulture);
        return base.CompleteShow();
    }
}
