using System.Numerics;
using Nubbix.Game.Services.LootBoxes.Tasks;

namespace Nubbix.UI.MiniGames;

/// <summary>Progress bar of the games played towards the next egg.</summary>
public sealed class MiniGamesBannerGameTaskProgress : DataBindingView
{
    private const float Width = 200, Rocking = 0.15f;

    private readonly Image _fill = new() { Color = Look.Energy, Radius = 13, Kind = ImageKind.Filled, Fill = FillKind.Right };
    private readonly Label _count = new() { Size = 25, Color = Look.Ink, Outline = Color.White };
    private readonly RectNode _egg = Badges.Egg(68, new Vector2(0.5f), new(92, 0));
    private readonly ParticleSystem _sparkles = Sparkles.Emitter(Color.Hex("FFD53D"), radius: 30);

    [Inject] private readonly ILootBoxesTasksManager _tasks = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private PlaySeveralGamesTask Task => _tasks.GetTask<PlaySeveralGamesTask>()!;

    public static RectNode Template()
    {
        var progress = new MiniGamesBannerGameTaskProgress();
        progress._sparkles.Rate = 8;
        return new RectNode("Task", progress,
            new RectNode("Track", new Surface { Color = Look.Panel, LipHeight = 3, Lip = Look.PanelLip, Radius = 18, HasShine = false }) { SizeDelta = new Vector2(Width, 36) },
            new RectNode("Fill", progress._fill) { SizeDelta = new Vector2(Width - 10, 26) },
            new RectNode("Count", progress._count) { SizeDelta = new Vector2(130, 36), AnchoredPosition = new Vector2(-10, 0) },
            progress._egg, Sparkles.Template(progress._sparkles).In(92, 0));
    }

    protected override void OnWake()
    {
        BindData(() => Task.IsInProgress() ? Task.CurrentCount : Task.TargetCount, Show);
        BindData(Task.IsCompleted, Rock);
    }

    private void Show(int count) => (_fill.FillAmount, _count.Text) = ((float)count / Task.TargetCount, $"{count} / {Task.TargetCount}");

    private void Rock(bool isFull)
    {
        _tweens.Kill(_egg);
        _egg.Angles = isFull ? new Vector3(0, 0, -10) : Vector3.Zero;
        _sparkles.Stop();
        if (!isFull)
            return;
        _sparkles.Play();
        _tweens.TurnTo(_egg, new Vector3(0, 0, 6), Rocking).Ease(Ease.Linear).Loop(backAndForth: true);
    }
}
