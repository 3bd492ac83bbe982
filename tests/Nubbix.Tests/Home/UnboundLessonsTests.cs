/*
 * Starts tutorial guides by hand and checks which control their helping hand points at while
 * lessons are completed. Both tests reopen the tutorial, let Bind create a guide in a child
 * container of the home container, and then complete steps through the tutorial service.
 * AssertPointsAt gives the hand time to react before its position is compared with the target.
 */
using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;
using Nubbix.UI.Tabs;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Tests tutorial managers that exist but that no scene installs.</summary>
public class UnboundLessonsTests
{
    [Theory]
    [InlineData(false, "Customization", "Games", "Tasks")]
    [InlineData(true, "Tasks", "Tasks", "Tasks")]
    public void The_hand_moves_on_through_the_tabs_as_their_lessons_are_completed(bool isByTasks, params string[] targets)
    {
        using var game = new PetGame(hasTabs: true);
        var tutorial = game.Resolve<ITutorialService>();
        var bar = ((MainScreen)game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current!).TabBar;
        game.Host.Do(tutorial.Reopen);
        var hand = isByTasks ? Bind<TabBarByTasksTutorialManager>(game, bar) : Bind<TabBarByTabsTutorialManager>(game, bar);
        // Zip pairs a target with the step that is completed after the hand was seen there. With
        // isByTasks false, the hand is on Customization until CustomizationScreen is completed,
        // then on Games until MiniGameOpening is.
        foreach (var (target, step) in targets.Zip([TutorialStep.CustomizationScreen, TutorialStep.MiniGameOpening, TutorialStep.RewardsOpening]))
        {
            AssertPointsAt(game, hand, bar.Tabs.Single(tab => tab.Id == target).Rect);
            game.Host.Do(() => tutorial.SetStepCompleted(step));
        }
    }

    [Fact]
    public void After_the_tasks_the_hand_leads_to_the_wardrobe_and_then_to_the_games()
    {
        using var game = new PetGame();
        var tutorial = game.Resolve<ITutorialService>();
        var (wardrobe, games) = (RoundButton.Template("Wardrobe", "hat").On(100, 300), RoundButton.Template("Games", "star").On(100, 600));
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            game.Home.Root.Add(new RectNode("Buttons", new Canvas { Order = CanvasOrder.Debug }, wardrobe, games));
        });
        var hand = Bind<LeftPanelButtonTutorialManager>(game, (wardrobe, games));
        // RewardsOpening is still open here, so the hand must stay hidden for the whole two
        // seconds.
        Assert.False(game.Host.RunUntil(() => hand.IsShown, mostSeconds: 2));
        game.Host.Do(() => tutorial.SetStepCompleted(TutorialStep.RewardsOpening));
        AssertPointsAt(game, hand, wardrobe);
        game.Host.Do(() => tutorial.SetStepCompleted(TutorialStep.CustomizationScreen));
        AssertPointsAt(game, hand, games);
        // No step is completed here by the test: the press on the button itself must make the hand
        // go away.
        game.Host.Click(games.MiddleOnScreen);
        game.Host.Run(5);
        Assert.False(hand.IsShown);
    }

    private static HelpingHand Bind<T>(PetGame game, object argument) where T : class
    {
        var place = new Node("Lesson");
        game.Host.Do(() =>
        {
            // The node joins the tree before the guide is created under it, and the hand is then
            // looked up among its children.
            game.Home.Root.Add(place);
            game.Home.Container.CreateChild(scope => scope.AddGuide<T>(place, arguments: [argument])).Start();
        });
        return place.GetInChildren<HelpingHand>().Single();
    }

    private static void AssertPointsAt(PetGame game, HelpingHand hand, RectNode target)
    {
        game.Host.Run(1);
        Assert.True(hand.IsShown);
        // The finger need not cover the centre of the target exactly: a distance of up to 40
        // passes.
        Assert.InRange(Vector2.Distance(hand.Finger.MiddleOnScreen, target.MiddleOnScreen), 0, 40);
    }
}
