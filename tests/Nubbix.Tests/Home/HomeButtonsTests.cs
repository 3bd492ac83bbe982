/*
 * Runs the home screen's controls inside a complete simulated game. Each test builds its own
 * PetGame, acts through Player clicks or on game services inside Host.Do, and then advances the
 * host's time before it reads nodes and navigators. The order of act, run and read matters,
 * because the controls need that time to react and move.
 */
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.UserTarget;
using Nubbix.Tests.Pet;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Tests the buttons and bars of the home screen.</summary>
public sealed class HomeButtonsTests
{
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void The_arrows_walk_through_all_needs(string hasBottomPanel)
    {
        using var game = new PetGame(tuning: ("useBottomTabbar", hasBottomPanel));
        var player = new Player(game);
        game.Host.Run(1);
        // The lambda clicks and waits for each element in turn, so the result is the history of
        // contexts. Three steps right reach Energy, the fourth reaches Mood, and the step left
        // from there must return to Energy.
        Assert.Equal([ContextType.Satiety, ContextType.Hygiene, ContextType.Energy, ContextType.Mood, ContextType.Energy], Array.ConvertAll(["right", "right", "right", "right", "left"], (string arrow) =>
        {
            player.Click($"Arrows/{arrow}");
            game.Host.Run(1.5);
            return game.Home.Container.Resolve<ContextControlSystem>().CurrentContext!.ContextType;
        }));
    }

    [Theory]
    [InlineData("true", -1)]
    [InlineData("false", 1)]
    public void The_pet_looks_at_the_need_that_makes_it_refuse(string hasBottomPanel, int direction)
    {
        using var game = new PetGame(tuning: ("useBottomTabbar", hasBottomPanel));
        var gaze = game.Home.Root.Find("Gaze target")!;
        var rest = game.Home.Container.Resolve<UserTargetManager>().RestPos.Y;
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new PropertyLevelRequireSignal(game.Properties.PropertiesSet.Get(PropertyType.Satiety)!)));
        game.Host.Run(1);
        // The factor folds both layouts into one check: with the bottom panel the gaze must drop
        // more than 2 below its resting height, without it the gaze must rise more than 2 above.
        Assert.True((gaze.WorldPosition.Y - rest) * direction > 2, $"the pet looks at height {gaze.WorldPosition.Y}");
    }

    [Fact]
    public void The_close_button_shows_the_cabinet_sign_only_where_it_leads_there()
    {
        using var game = new PetGame();
        var (player, close) = (new Player(game), game.Resolve<Header>().CloseButton);
        player.GoTo("Hygiene");
        // Find also returns inactive nodes, as the icon shows here, so the cabinet sign has to be
        // absent rather than merely inactive when the cross is showing.
        Assert.Equal((true, false), Signs());
        game.Host.Click(close.Rect.MiddleOnScreen);
        game.Host.Run(1.5);
        Assert.IsType<HygieneScreen>(player.CareScreens.Current);
        Assert.Equal((false, true), Signs());

        (bool Cabinet, bool Cross) Signs() => (close.Node.Find("Sign") is not null, close.Node.Find("Icon")!.IsActive);
    }

    [Fact]
    public void The_experience_bar_is_full_at_the_last_level()
    {
        using var game = new PetGame(tuning: PetGame.CheapLevels);
        // block the level-up screen, which would hide the header
        game.Resolve<QuietMoment>().Hold(this);
        game.Host.Do(() =>
        {
            // TargetXP is read again on each pass, so each gain is the amount asked for at that
            // moment, and the loop ends only when no further level is being gathered for.
            while (game.Experience.IsGathering)
                game.Experience.AddExperience(game.Experience.TargetXP);
        });
        game.Host.Run(0.4);
        Assert.Equal(1, game.Resolve<Header>().ExperienceBar.Node.Get<ProgressBar>()!.Fill.FillAmount);

        // the level-up screen's ring stays full, too
        game.Resolve<QuietMoment>().Release(this);
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        Assert.True(game.Host.RunUntil(() => screens.Current is LevelUpScreen));
        // Forty seconds in steps of 0.1 make 400 frames, enough to catch a ring that fills and
        // then drops back.
        game.Host.Run(40, frame: 0.1f);
        var medal = screens.Current!.Node.Find("Medal")!;
        Assert.Equal(("25", 1), (medal.Find("Level")!.Get<Label>()!.Text, medal.Get<ProgressBar>()!.Fill.FillAmount));
    }

    [Fact]
    public void The_experience_bar_adapts_to_the_new_level_even_if_the_experience_is_the_same_as_before()
    {
        using var game = new PetGame(tuning: ("levelsExperience", "[0, 100, 200]"));
        game.Resolve<QuietMoment>().Hold(this);
        // The first gain fills 50 of 100, which is 0.5. The second makes 150, of which 100 pay for
        // the level, leaving 50 of 200, which is 0.25. The experience is 50 both times, so a bar
        // that reacts only to a changed amount would stay at 0.5.
        foreach (var (gain, part) in new[] { (50, 0.5f), (100, 0.25f) })
        {
            game.Host.Do(() => game.Experience.AddExperience(gain));
            game.Host.Run(0.4);
            Assert.Equal(part, game.Resolve<Header>().ExperienceBar.Node.Get<ProgressBar>()!.Fill.FillAmount);
        }
    }

    [Fact]
    public void A_random_bubble_shows_even_when_triggers_are_disabled()
    {
        using var game = new PetGame();
        var bubble = new Player(game).Find("Bubble")!;
        game.Home.Container.Resolve<BubbleTriggerHandler>().SetEnabled(false);
        game.Host.Run(1);
        Assert.False(bubble.Find("Body")!.IsActive);
        Assert.True(game.Host.RunUntil(() =>
        {
            // retry, as some activities have no bubble icon
            game.Host.Do(() => _ = bubble.Get<InfoBubblePanel>()!.ShowRandomBubble());
            return bubble.Find("Body")!.IsActive;
        }));
    }
}
