using System.Globalization;
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames.StuffNinja;

/// <summary>The slicing game's UI: hit points, best score and combo text.</summary>
public sealed class StuffNinjaUI : DataBindingView
{
    [Inject] private readonly IMiniGamesService _games = null!;
    [Inject] private readonly IMiniGameProgressManager _progress = null!;

    private StuffNinjaUI()
    {
    }

    public required PTextLocalization Best { get; init; }

    public static RectNode Template()
    {
        var best = Caption.Template("play/best", new Label { Size = 30, Color = Color.White, Outline = Look.Level.Shade(1) });
        (best.Anchor, best.AnchoredPosition, best.SizeDelta) = (new Vector2(0.5f, 1), new Vector2(0, -154), new Vector2(300, 44));
        return new RectNode("Ninja", new StuffNinjaUI { Best = best.Get<PTextLocalization>()! }, best, HitPoints.Template(), ComboText.Template()).Stretch();
    }

    /// <summary>Shows the higher of the saved best score and the current score, because the best score is saved only when the round ends.</summary>
    protected override void OnStart() =>
        BindData(() => Math.Max(_games.GetBestScore(MiniGameType.StuffNinja, 0), _progress.GetScore()), score => Best.Tokens = new { score = score.ToString("N0", CultureInfo.InvariantCulture) });
}
