/*
 * Runs the taking of the daily reward. Template creates the panel and the button and hands both to
 * the screen. While the screen lives, from OnWake to OnDestroy, it holds the QuietMoment with
 * itself as the holder. A click starts Take, which records the reward, shows the check mark for a
 * moment, lets the gifts replace this screen and fires the closed signal after that.
 */
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Saving;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.DailyReward;

/// <summary>Shows today's reward within its week. The only way to close it is to take the reward.</summary>
public sealed class DailyRewardScreen : FadingStackScreen, IHeaderSetupProvider
{
    private const float CheckMarkSeconds = 0.7f;

    private readonly Button _takeItButton;
    private readonly DailyRewardPanel _panel;
    private bool _isTaken;

    [Inject] private readonly IDailyRewardService _dailyReward = null!;
    [Inject] private readonly ILevelsRewardsService _queue = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly ISavingService _saving = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly QuietMoment _quiet = null!;

    private DailyRewardScreen(DailyRewardPanel panel, Button takeItButton) => (_panel, _takeItButton) = (panel, takeItButton);

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    public static RectNode Template(Container scope)
    {
        var take = TextButton.Template("Take", "daily/take", Look.Energy).WithFontSize(46).Sized(320, 108).On(360, 1194);
        var panel = scope.Create<DailyRewardPanel>();
        return new RectNode("Daily reward", new DailyRewardScreen(panel, take.Get<Button>()!), new CanvasGroup(),
            Sunburst.Template(200, "FFFBE4", "C6F0DB", "64CBB4"), panel.Template(), take).Stretch();
    }

    protected override void OnWake() => _quiet.Hold(this);

    protected override void OnStart() => _takeItButton.Clicked += () => Waits.Forget(Take);

    protected override void OnDestroy() => _quiet.Release(this);

    private async Task Take()
    {
        // The flag is set before the first await and isn't reset, so more clicks during the check
        // mark's delay can't queue the rewards again.
        if (_isTaken)
            return;
        _isTaken = true;
        var rewards = new LevelRewards();
        // The rewards come from the card on the board, so the player gets exactly what was shown.
        rewards.Rewards.AddRange(_panel.Today.Rewards);
        // Both changes belong in one save: a day marked as taken without queued rewards would lose
        // them, and the reverse would let the player take them twice.
        _saving.SaveTogether(() =>
        {
            _dailyReward.SetCurrentRewardTaken();
            _queue.EnqueueRewardConfigFromCustomRewards(rewards);
        });
        _panel.Today.Check();
        // The check mark's animation lasts 0.35, so this delay leaves it at rest for about as long
        // again before the gifts appear.
        await Waits.Delay(CheckMarkSeconds);
        // showing the gifts closes this screen, so its fields aren't used after the await
        var signals = _signals;
        await _gifts.Show(insteadOf: this);
        signals.Fire<DailyRewardClosedSignal>();
    }
}
