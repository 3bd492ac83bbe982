using System.Numerics;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.UI.Tasks;

/// <summary>The card of the daily task, with its reward eggs overlapping the top edge.</summary>
public sealed class DailyGameTaskView : DataBindingView
{
    private static readonly Color Gold = Color.Hex("FFC533");
    private static readonly Vector2 Size = new(680, 188), GiftPlace = new(206, 22);

    private readonly Label _description = new() { Size = 42, Color = Color.White, Outline = Look.Level.Shade(2), Align = Align.Left, Fits = true };
    private readonly CountBar _bar = new(new Vector2(280, 46), Look.Level.Shade(1.2f), Gold);
    private readonly ExperienceTag _experience = new(54, Color.White, Look.Level.Shade(2));
    private readonly RectNode _claimButton = TextButton.Template("Claim", "task/claim", Look.Energy);
    private readonly RectNode _progress;
    private readonly RectNode _check = new("Check", new Surface { Color = Look.Energy, Radius = 36 }, Icon.Template("check", Color.White, 46)) { SizeDelta = new Vector2(72) };
    private readonly RectNode _extra = Caption.Template("task/extra", new Label { Size = 30, Color = Color.White, Align = Align.Left, Fits = true }).Sized(400, 46).In(-116, -32);
    private readonly RectNode _gift = new("Gift") { AnchoredPosition = GiftPlace };

    [Inject] private readonly IGameTasksService _tasks = null!;
    [Inject] private readonly GameTasksDescriptionsSetConfig _descriptions = null!;
    [Inject] private readonly IExperienceService _levels = null!;
    [Inject] private readonly ILootBoxService _lootBoxes = null!;
    [Inject] private readonly Localization _texts = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public DailyGameTaskView() => _progress = _bar.Template();

    public RectNode Template(Vector2 place)
    {
        (_claimButton.SizeDelta, _claimButton.AnchoredPosition) = (new Vector2(280, 88), new Vector2(-176, -34));
        _check.AnchoredPosition = new Vector2(92, 40);
        return new RectNode("Daily task", this, new Surface { Color = Look.Level, Radius = 48 },
            new RectNode("Description", _description) { SizeDelta = new Vector2(400, 60), AnchoredPosition = new Vector2(-116, 40) },
            _progress.In(-176, -32), _experience.Template().In(6, -32), _extra, _gift, _claimButton, _check) { SizeDelta = Size, AnchoredPosition = place };
    }

    protected override void OnWake()
    {
        _claimButton.Get<Button>()!.Clicked += () => Waits.Forget(Claim);
        _signals.Subscribe<DailyGameTaskUpdatedSignal>(UpdateView, Lifetime);
        _signals.Subscribe<GameTasksResetSignal>(UpdateView, Lifetime);
        BindData(() => _tasks.IsDailyTaskRewarded || !_levels.IsGathering, isNone => _experience.Amount = isNone ? 0 : _tasks.DailyTaskXP);
        // at the last level there is one more egg, and the tasks have nothing to claim
        BindData(() => _levels.IsGathering, _ =>
        {
            ShowGift();
            UpdateView();
        });
    }

    private async Task Claim()
    {
        await _tasks.TryClaimDailyTaskReward();
        UpdateView();
    }

    private void UpdateView()
    {
        var task = _tasks.DailyTask;
        // once the daily task is completed, show "earned" instead of its description, as completing more of the other tasks no longer advances it
        _description.Text = _tasks.IsDailyTaskRewarded ? _texts.Get("task/taken")
            : task.IsCompleted ? _texts.Get("task/earned", new { count = task.TargetCount })
            : _levels.IsGathering ? _descriptions.GetFormattedDescriptionText(task)
            : _texts.Get("task/tick-all", new { count = task.TargetCount });
        (_bar.Text, _bar.Part) = (task.ProgressText, task.Progress);
        _claimButton.IsActive = task.IsCompleted && !_tasks.IsDailyTaskRewarded;
        _progress.IsActive = !task.IsCompleted;
        _check.IsActive = _extra.IsActive = _tasks.IsDailyTaskRewarded;
    }

    /// <summary>Shows the reward: one egg, a pair or a heap, with a count tag if there are several.</summary>
    private void ShowGift()
    {
        foreach (var old in _gift.Children.ToArray())
            old.Destroy();
        LootBoxConfig[] eggs = [.. _tasks.DailyTaskRewards.Rewards.OfType<LootBoxLevelReward>().Select(egg => _lootBoxes.GetLootBoxConfigByType(egg.LootBoxType)).OfType<LootBoxConfig>()];
        switch (eggs)
        {
            case []:
                Add("pictures/things/gift", Vector2.Zero, 0);
                return;
            case [var only]:
                Add(only.LootBoxSprite, Vector2.Zero, 0);
                return;
            case [var first, var second]:
                Add(second.LootBoxSprite, new Vector2(54, 12), -12);
                Add(first.LootBoxSprite, new Vector2(-50, -4), 10);
                break;
            default:
                Add(eggs.Distinct().Count() == 1 ? eggs[0].PictureOf(eggs.Length) : "pictures/eggs/bowl", Vector2.Zero, 0);
                break;
        }
        _gift.Add(CountTag.Template(eggs.Length).In(82, -84));
    }

    private void Add(string picture, Vector2 place, float lean) =>
        _gift.Add(new RectNode("Egg", new Image { Picture = picture, KeepsAspect = true }) { SizeDelta = new Vector2(190), AnchoredPosition = place, Angles = new Vector3(0, 0, lean) });
}
