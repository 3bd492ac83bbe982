using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames.StuffNinja;

/// <summary>What this game adds to the screen: hit points, the best score so far, and praise.</summary>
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

    /// <summary>It is kept when the play ends; until then whoever beats it sees it rise with his score.</summary>
    protected override void OnStart() =>
        BindData(() => Math.Max(_games.GetBestScore(MiniGameType.StuffNinja, 0), _progress.GetScore()), score => Best.Tokens = new { score });
}
