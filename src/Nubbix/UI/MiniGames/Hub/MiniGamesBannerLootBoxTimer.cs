using System.Numerics;
using Nubbix.Game.Services.LootBoxes.Tasks;

namespace Nubbix.UI.MiniGames;

/// <summary>After the player has claimed an egg for playing mini games, shows the time until games count towards the next egg.</summary>
public sealed class MiniGamesBannerLootBoxTimer : DataBindingView
{
    private readonly Label _time = new() { Size = 28, Color = Look.Ink };

    [Inject] private readonly ILootBoxesTasksManager _tasks = null!;

    private long SecondsLeft => (long)Math.Ceiling((_tasks.GetTask<PlaySeveralGamesTask>()!.CountDownMS - Clock.UtcNow.ToUnixTimeMilliseconds()) / 1000.0);

    public static RectNode Template()
    {
        var timer = new MiniGamesBannerLootBoxTimer();
        return new RectNode("Jackpot", timer, new Surface { Color = Look.Panel, LipHeight = 3, Lip = Look.PanelLip, HasShine = false, IsTouchable = false },
            Icon.Template("clock", Look.Level, 30).In(-84, 1),
            new RectNode("Time", timer._time) { SizeDelta = new Vector2(130, 40), AnchoredPosition = new Vector2(-2, 1) },
            Icon.Template("egg", Look.Mood, 32).In(82, 1)) { SizeDelta = new Vector2(216, 48) };
    }

    protected override void OnWake() => BindData(() => Math.Max(0, SecondsLeft), left => _time.Text = $"{left / 3600:00}:{left / 60 % 60:00}:{left % 60:00}");
}
