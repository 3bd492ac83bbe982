/*
 * Tests the fortune wheel inside a running game, created anew for each test with an analytics
 * service that records events. Each test pushes the wheel's screen and lets the game run briefly
 * before it looks for nodes. The fairness test calls the wheel directly to make thousands of
 * spins, while the others click the buttons and follow the rewards from the queue through the gift
 * screens to the player's goods.
 */
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Ads;
using Nubbix.Services.Analytics;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Surprises;

public sealed class FortuneWheelTests : IDisposable
{
    private readonly RecordedAnalytics _analytics = new();
    private readonly PetGame _game;

    /// <summary>
    /// Field initializers run before the constructor, so the recorder already exists when it is put
    /// into the container.
    /// </summary>
    public FortuneWheelTests() => _game = new(hasSurprises: true, change: container => container.Value<IAnalyticsService>(_analytics));

    public void Dispose() => _game.Dispose();

    private StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    [Fact]
    public void Every_slot_is_won_equally_often_and_the_pointer_stands_on_what_is_given()
    {
        var spins = RandomRun.IsLong ? 20_000 : 2000;
        _game.Host.Do(() => Screens.Push<FortuneWheelScreen>());
        _game.Host.Run(1);
        var wheel = Screens.Current!.Node.GetInChildren<FortuneWheel>().Single();
        var turning = (RectNode)wheel.Node.Find("Wheel")!;
        // The order of these nodes must match wheel.Slots, as one index is used for both below.
        var slots = turning.Children.Where(node => node.Name == "Slot").ToArray();
        var tweens = _game.Resolve<Tweens>();
        var wins = new int[FortuneWheel.SlotsCount];
        for (var spin = 0; spin < spins; spin++)
        {
            IReadOnlyList<LevelReward>? won = null;
            var rest = Task.CompletedTask;
            _game.Host.Do(() => rest = wheel.Spin(rewards => won = rewards));
            // Three spins play out in full to show that the turn ends in time; the others jump to
            // the end of the animation to keep the test fast.
            if (spin < 3)
                Assert.True(_game.Host.RunUntil(() => rest.IsCompleted, mostSeconds: 6));
            else
                _game.Host.Do(() => tweens.Complete(turning));

            // The winning slot is the one whose contents stand highest. They must also be within
            // 0.5 of the wheel's centre line, so a stop between two slots fails.
            var above = Array.IndexOf(slots, slots.MaxBy(slot => slot.Find("Things")!.WorldPosition.Y));
            Assert.Equal(turning.WorldPosition.X, slots[above].Find("Things")!.WorldPosition.X, 0.5f);
            // Compares references, so another slot with equal rewards does not pass.
            Assert.Same(wheel.Slots[above].Rewards, won);
            wins[above]++;
        }
        // chi-squared test: with a fair wheel, the statistic exceeds 62 about once in a million runs
        var expected = spins / (double)wins.Length;
        // Each slot adds its squared deviation divided by the expected count: 280 wins where 250
        // are expected add 900 / 250 = 3.6.
        Assert.InRange(wins.Sum(count => (count - expected) * (count - expected) / expected), 0, 62);
    }

    [Fact]
    public void The_wheel_does_not_spin_after_a_cancelled_video()
    {
        _game.Host.Do(() => Screens.Push<FortuneWheelScreen>());
        _game.Host.Run(1);
        var screen = Screens.Current!;
        _game.Host.Click(((RectNode)screen.Node.Find("Spin")!).MiddleOnScreen);
        // The free spin has to be used up and its gifts taken first, since only the next one needs
        // a video.
        Assert.True(_game.Host.RunUntil(() => Screens.Current != screen));
        _game.TakeGifts();
        _game.Host.Run(1);
        var network = (InstantNetwork)_game.Resolve<IAdNetwork>();
        // The video is shown and closed with no reward event between.
        network.ShowEvents = [AdEventType.Displayed, AdEventType.Dismissed];
        _game.Host.Click(((RectNode)screen.Node.Find("Try again")!).MiddleOnScreen);
        _game.Host.Run(3);
        // Proves that the click did start a video; otherwise the empty queue below would also fit
        // a dead button.
        Assert.Single(network.Shown);
        Assert.Empty(_game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
    }

    [Fact]
    public void The_first_spin_is_free_and_each_gives_once_what_was_won()
    {
        _game.Host.Do(() => Screens.Push<FortuneWheelScreen>());
        _game.Host.Run(1);
        var screen = Screens.Current!;
        foreach (var button in new[] { "Spin", "Try again", "Try again" })
        {
            var before = Goods();
            var middle = ((RectNode)screen.Node.Find(button)!).MiddleOnScreen;
            _game.Host.Click(middle);
            // The second click falls while the wheel is turning and must not start another spin.
            _game.Host.Click(middle);
            _game.Host.Run(1);
            // The rewards are queued while the wheel still turns, and are counted now because
            // taking the gifts empties the queue.
            var waiting = _game.Resolve<ILevelsRewardsService>().RewardConfigsQueue.Count;
            Assert.InRange(waiting, 1, 5);
            Assert.True(_game.Host.RunUntil(() => Screens.Current is PresenterScreen, mostSeconds: 8));
            _game.TakeGifts();
            _game.Host.Run(1);
            Assert.Same(screen, Screens.Current);
            // Each queued entry adds exactly one food or soap, so 3 waiting entries raise the
            // total by 3.
            Assert.Equal(before + waiting, Goods());
            var won = _analytics.Events.Last(one => one.Category == "fortune_wheel").Parameters!;
            // For 3 entries the keys are reward_0, reward_1 and reward_2, in that order.
            Assert.Equal(Enumerable.Range(0, waiting).Select(index => $"reward_{index}"), won.Keys);
            Assert.All(won.Values, reward => Assert.Matches("^(Food|Soap)_[A-Z]", (string)reward));
        }
        _game.Host.Game.Input.Press(Key.Back);
        _game.Host.Run(1);
        Assert.IsType<VivarokScreen>(Screens.Current);
        // The whole list is compared, so an extra spin or video from the double clicks would show
        // up here.
        Assert.Equal(["show", "free_spin", "try_again_rewarded_completed", "try_again_rewarded_completed", "close"], _analytics.ActionsOf("fortune_wheel"));
    }

    /// <summary>
    /// Adds up food and soap, the two kinds the wheel gives, so the total grows whichever is won.
    /// </summary>
    private int Goods() => _game.Foods.FoodRecords.Sum(food => food.Count) + Enum.GetValues<SoapType>().Sum(soap => _game.Resolve<IWashingService>().GetSoapRecordByType(soap).Count);
}
