using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.Experience;

namespace Nubbix.UI.Tasks;

/// <summary>
/// Shows the progress from the current level to the next. Experience gains and level-ups are queued and animated
/// one at a time while the bar is visible.
/// </summary>
public sealed class LevelProgressBar : Component
{
    private const float GainTime = 1, PopTime = 0.75f, RestTime = 0.25f;

    /// <summary>Smallest gain that is animated, in XP. A sleeping pet earns less than this in every frame; so many animations would delay all later ones.</summary>
    private const float LeastAnimatedGain = 0.1f;

    /// <summary>Fill amounts at which the bar comes out from under the current level's badge and disappears under the next one's.</summary>
    private const float MinVisibleBound = 0.04f, MaxVisibleBound = 0.97f;

    private readonly CountBar _bar = new(new Vector2(356, 44), Look.Track, Look.Level);
    private readonly Label _current = new() { Size = 50, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true };
    private readonly Label _next = new() { Size = 42, Color = Look.Level, Fits = true };
    private RectNode _level = null!, _nextLevel = null!;
    private Task _lastMove = Task.CompletedTask;

    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly Localization _texts = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template()
    {
        var bar = _bar.Template();
        bar.AnchoredPosition = new Vector2(-70, 0);
        _level = new RectNode("Level", new Surface { Color = Look.Level, Radius = 36 }, new RectNode("Number", _current) { SizeDelta = new Vector2(72, 70), AnchoredPosition = new Vector2(0, 2) })
            { SizeDelta = new Vector2(92, 82), AnchoredPosition = new Vector2(-276, 0) };
        _nextLevel = new RectNode("Next level", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 32 },
            new RectNode("Number", _next) { SizeDelta = new Vector2(62, 60), AnchoredPosition = new Vector2(0, 2) })
            { SizeDelta = new Vector2(78, 70), AnchoredPosition = new Vector2(126, 0) };
        return new RectNode("Progress", this, bar, _level, _nextLevel);
    }

    /// <summary>Completes when all animations queued so far have finished.</summary>
    public Task GetActionsAwaiter() => _lastMove;

    protected override void OnWake()
    {
        ShowExperience(_experience.CurrentXP, _experience.TargetXP);
        ShowLevel(_experience.Level);
        _signals.Subscribe<XPGainedSignal>(gained =>
        {
            var (to, target) = (_experience.CurrentXP, _experience.TargetXP);
            if (gained.Value >= LeastAnimatedGain)
                Queue(() => _tweens.To(this, to - gained.Value, to, GainTime, xp => ShowExperience(xp, target)).Ease(Ease.OutQuint).Ended);
            else if (_lastMove.IsCompleted)
                ShowExperience(to, target);
        }, Lifetime);
        _signals.Subscribe<LevelUpSignal>(up =>
        {
            var (xp, target) = (_experience.CurrentXP, _experience.TargetXP);
            Queue(() => RaiseLevel(up.Level, xp, target));
        }, Lifetime);
    }

    private void Queue(Func<Task> move) => Waits.Forget(_lastMove = MoveAfter(_lastMove, move));

    /// <summary>Runs an animation after the previous one, once no other screen, such as the reward screen, hides the bar.</summary>
    private async Task MoveAfter(Task last, Func<Task> move)
    {
        await last;
        await Waits.Until(() => Node.IsActiveInTree);
        await Waits.Await(move());
    }

    private async Task RaiseLevel(int level, float xp, float target)
    {
        await _tweens.ScaleTo(_level, 1.5f, PopTime).Ease(Ease.OutQuint);
        await _tweens.ScaleTo(_level, 1, RestTime);
        // what is left for the new level may be too little for an animation of its own
        ShowExperience(xp, target);
        ShowLevel(level);
    }

    private void ShowExperience(float xp, float target)
    {
        _bar.Part = target > 0 ? float.Lerp(MinVisibleBound, MaxVisibleBound, xp / target) : 1;
        _bar.Text = $"{Math.Ceiling(xp):0} / {Math.Ceiling(target):0}";
    }

    private void ShowLevel(int level)
    {
        (_current.Text, _next.Text) = (level.ToString(CultureInfo.InvariantCulture), (level + 1).ToString(CultureInfo.InvariantCulture));
        // at level 0 no experience is gained yet
        var isTop = level > 0 && !_experience.IsGathering;
        _nextLevel.IsActive = !isTop;
        if (isTop)
            (_bar.Part, _bar.Text) = (1, _texts.Get("task/top"));
    }
}
