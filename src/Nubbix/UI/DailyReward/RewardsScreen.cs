/*
 * Builds a screen with three tabs and the presenter that opens it. Template adds the tabs'
 * contents to the screen itself and also hands them to TabPanel, which only switches them on and
 * off. OnStart then connects the level arrow and gives it the picture of the next clothing reward.
 * RewardsScreenPresenter guards the way in, because the calendar can't be built without configured
 * rewards.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.LevelMap;

namespace Nubbix.UI.DailyReward;

/// <summary>Shows three tabs: the daily rewards, a bar of reward multipliers, and the next clothing reward. Only the debug panel opens it.</summary>
public sealed class RewardsScreen : FadingStackScreen, IHeaderSetupProvider
{
    /// <summary>
    /// Created with the screen because Template places its node and OnStart later fills in its
    /// image.
    /// </summary>
    private readonly LevelMapArrow _arrow = new();

    [Inject] private readonly ILevelsRewardsService _levelsRewards = null!;
    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly ICustomizationService _customization = null!;

    public HeaderSetup HeaderSetup { get; } = new(headerEnabled: true, experienceBarEnabled: true, lootBoxPanelEnabled: false,
        rightButtonEnabled: false, propertiesPanelEnabled: false, LootBoxPanelPosition.Center);

    public static RectNode Template(Container scope)
    {
        var screen = new RewardsScreen();
        // The scale is set on a wrapper, so the panel keeps its own layout: the 688 wide board
        // appears about 605 wide.
        var days = new RectNode("Calendar", scope.Create<DailyRewardPanel>().Template()) { Scale = new Vector3(0.88f) }.In(0, -56);
        var (luck, levels) = (new WheelOfFortune().Template(), screen._arrow.Template());
        var tabs = new TabPanel(new("rewards/days", "clock", days), new("rewards/luck", "star", luck), new("rewards/levels", "hat", levels));
        var close = RoundButton.Template("Close", "close", new FadingButton(), new CanvasGroup(), new BackButton()).On(662, 74);
        // Navigator is read at the click, not while the tree is being built.
        close.Get<Button>()!.Clicked += () => screen.Navigator.CreateCloseRequest(screen);
        return new RectNode("Rewards", screen, new CanvasGroup(), Sunburst.Template(200, "FFFBE4", "C6F0DB", "64CBB4"),
            days, luck, levels, tabs.Template().Sized(520, 88).On(360, 1196), close).Stretch();
    }

    protected override void OnStart()
    {
        _arrow.OnArrowSelected.AddListener(() => Navigator.Push<LevelMapScreen>().StaysOpen = true);
        // Skips as many entries as the player has levels, then takes the first clothing reward
        // after them: at level 3 the search starts with the fourth entry. Other kinds of reward
        // are passed over.
        var next = _levelsRewards.Rewards.Skip(_experience.Level).SelectMany(level => level.Rewards).OfType<CustomizationLevelReward>().FirstOrDefault();
        // If no clothing reward is left, or its id is missing or not in the current items set, the
        // arrow gets no item image.
        if (next?.ItemId is { } id && _customization.ActualItemsSetConfig.TryGetItemById(id, out var item))
            Waits.Forget(_arrow.SetItemImage(item));
    }
}

public sealed class RewardsScreenPresenter(IDailyRewardService dailyReward, [Inject(NavigatorId.RootScreens)] StackNavigator screens)
{
    /// <summary>Opens the screen, unless no daily rewards are configured.</summary>
    public void Present()
    {
        // DailyRewardPanel's constructor indexes this list, so with an empty one the screen's
        // template would throw.
        if (dailyReward.DailyRewardConfig.Count > 0)
            screens.Push<RewardsScreen>();
    }
}
