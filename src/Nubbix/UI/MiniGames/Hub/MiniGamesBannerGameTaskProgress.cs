using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.LootBoxes.Tasks;

namespace Nubbix.UI.MiniGames;

/// <summary>How many games are still to be played for an egg. After each egg, how long it takes until games count again.</summary>
public sealed class MiniGamesBannerGameTaskProgress : DataBindingView
{
    private const float Width = 200, Rocking = 0.15f;

    private readonly Image _fill = new() { Color = Look.Energy, Radius = 13, Kind = ImageKind.Filled, Fill = FillKind.Right };
    private readonly Label _count = new() { Size = 25, Color = Look.Ink, Outline = Color.White };
    private readonly RectNode _egg = Badges.Egg(68, new Vector2(0.5f), new(92, 0));

    [Inject] private readonly ILootBoxesTasksManager _tasks = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private PlaySeveralGamesTask Task => _tasks.GetTask<PlaySeveralGamesTask>()!;

    public static RectNode Template()
    {
        var progress = new MiniGamesBannerGameTaskProgress();
        return new RectNode("Task", progress,
            new RectNode("Track", new Surface { Color = Look.Panel, LipHeight = 3, Lip = Look.PanelLip, Radius = 18, HasShine = false }) { SizeDelta = new Vector2(Width, 36) },
            new RectNode("Fill", progress._fill) { SizeDelta = new Vector2(Width - 10, 26) },
            new RectNode("Count", progress._count) { SizeDelta = new Vector2(130, 36), AnchoredPosition = new Vector2(-10, 0) },
            progress._egg)
            { Anchor = Vector2.Zero, AnchoredPosition = new Vector2(136, 152), SizeDelta = new Vector2(216, 60) };
    }

    protected override void OnWake()
    {
        BindData(Part, part => _fill.FillAmount = part);
        BindData(Text, text => _count.Text = text);
        BindData(Task.IsCompleted, Rock);
    }

    private float Part() => Task.IsCompleted() ? 1 : Task.IsCountDown() ? 0 : (float)Task.CurrentCount / Task.TargetCount;

    private string Text() => Task.IsCountDown()
        ? TimeSpan.FromSeconds(Math.Ceiling((DateTimeOffset.FromUnixTimeMilliseconds(Task.CountDownMS) - Clock.UtcNow).TotalSeconds)).ToString("hh':'mm':'ss", CultureInfo.InvariantCulture)
        : $"{(Task.IsCompleted() ? Task.TargetCount : Task.CurrentCount)} / {Task.TargetCount}";

    private void Rock(bool isFull)
    {
        _tweens.Kill(_egg);
        _egg.Angles = isFull ? new Vector3(0, 0, -10) : Vector3.Zero;
        if (isFull)
            _tweens.TurnTo(_egg, new Vector3(0, 0, 6), Rocking).Ease(Ease.Linear).Loop(backAndForth: true);
    }
}
