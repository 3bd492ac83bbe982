/*
 * Follows the offer of offline experience from one session to the next. Leave plays a first game
 * and returns the time at which it ended; a second game on the same folder starts eight hours
 * later, which at 10 points per hour is worth 80. The tests then watch the modal navigator for the
 * offer, answer it by clicks or keys, and check the points, sometimes in a further game.
 */
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Ads;
using Nubbix.Services.Saving;
using Nubbix.Tests.Adverts;
using Nubbix.UI.OfflineExperience;

namespace Nubbix.Tests.Pet;

/// <summary>Tests the offline experience offered when the player returns.</summary>
public sealed class WelcomeBackTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so every case starts without a save.
    /// </summary>
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("Take", 80)]
    [InlineData("Close", 0)]
    public void The_time_away_is_paid_once_if_the_player_takes_it(string answer, float experience)
    {
        var left = Leave();
        using (var game = new PetGame(_folder.Path, left.AddHours(8), tuning: PetGame.TenAnHour))
        {
            var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
            Assert.True(game.Host.RunUntil(() => modals.Current is OfflineXPScreen));
            game.Host.Run(2);
            // The position is taken once, before the first click, because the screen may be gone
            // by the second. The double click checks that the points aren't paid twice.
            var button = ((RectNode)modals.Current!.Node.Find(answer)!).MiddleOnScreen;
            game.Host.Click(button);
            game.Host.Click(button);
            game.Host.Run(2);
            Assert.Null(modals.Current);
            // A level takes 800 points here, so 80 don't raise the level and can be read in full
            // from CurrentXP.
            Assert.Equal(experience, game.Experience.CurrentXP, 0.5f);
            left = game.Host.UtcNow;
        }
        // Starts at the moment the last game ended, so no new time away is added and anything
        // above 0 would be left over from the answered offer.
        using var next = new PetGame(_folder.Path, left);
        Assert.Equal(0, next.Resolve<IOfflineExperienceService>().OfflineXP);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Offline_experience_costs_a_video_with_or_without_interstitial_adverts(bool hasAdverts)
    {
        using var game = new PetGame(_folder.Path, Leave().AddHours(8), hasAdverts: hasAdverts, tuning: PetGame.TenAnHour);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        Assert.True(game.Host.RunUntil(() => modals.Current is OfflineXPScreen));
        game.Host.Run(2);
        game.Host.Click(((RectNode)modals.Current!.Node.Find("Take")!).MiddleOnScreen);
        game.Host.Run(1);
        // Counts rewarded videos only, so interstitials shown when hasAdverts is set don't change
        // the result.
        Assert.Equal((1, true), (((InstantNetwork)game.Resolve<IAdNetwork>()).Shown.Count(format => format == AdFormat.Rewarded), game.Experience.CurrentXP > 0));
    }

    [Fact]
    public void Quitting_without_an_answer_keeps_the_offer()
    {
        var left = Leave();
        using (var game = new PetGame(_folder.Path, left.AddHours(8), tuning: PetGame.TenAnHour))
            Assert.True(game.Host.RunUntil(() => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is OfflineXPScreen));
        // Starts at the same time as the game before, not eight hours after it. Hardly any new
        // time has passed, so the 80 points must come from the unanswered offer.
        using var next = new PetGame(_folder.Path, left.AddHours(8), tuning: PetGame.TenAnHour);
        Assert.Equal(80, next.Resolve<IOfflineExperienceService>().OfflineXP);
    }

    [Fact]
    public void Pending_gifts_come_before_the_offline_offer_which_is_shown_once_per_session()
    {
        // The gift is queued before quitting and has to come back from the save.
        var left = Leave(game => game.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new SoapLevelReward() } }));
        using var next = new PetGame(_folder.Path, left.AddHours(8), tuning: PetGame.TenAnHour);
        var modals = next.Resolve<QueueNavigator>(NavigatorId.RootModals);
        next.Host.Run(2);
        // After two seconds the offer is still held back by the gift.
        Assert.Null(modals.Current);
        next.TakeGifts();
        Assert.True(next.Host.RunUntil(() => modals.Current is OfflineXPScreen));
        next.Host.Run(1);
        next.Host.Game.Input.Press(Key.Back);
        next.Host.Run(1);
        // Enters the main state a second time, which must not bring the closed offer back.
        next.Host.Do(() => Command.Launch<ApplyMainGameState>(next.Host.Game.Container));
        next.Host.Run(5);
        Assert.Null(modals.Current);
    }

    [Fact]
    public void No_offline_experience_is_offered_at_the_last_level()
    {
        // Writes the level straight into the save, which avoids playing through all the levels.
        var left = Leave(game => game.Resolve<ISavingService>().GetPackage("EXPERIENCE/LEVEL", 0).Item = 25);
        using var next = new PetGame(_folder.Path, left.AddHours(8), tuning: PetGame.TenAnHour);
        next.Host.Run(2);
        Assert.Null(next.Resolve<QueueNavigator>(NavigatorId.RootModals).Current);
    }

    /// <summary>
    /// Plays a short first session and runs the given action in it. The time is read before the
    /// game is disposed, and disposing it writes the save that the next game loads.
    /// </summary>
    private DateTimeOffset Leave(Action<PetGame>? after = null)
    {
        using var game = new PetGame(_folder.Path);
        game.Host.Do(() => after?.Invoke(game));
        return game.Host.UtcNow;
    }
}
