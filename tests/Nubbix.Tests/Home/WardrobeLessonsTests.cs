/*
 * Plays the wardrobe lessons on a whole game and checks when their steps count as completed and
 * what is reported to analytics. The first test follows the hand until the first hat is worn, the
 * second leaves the chest screen and watches the moment its step ends. Both reopen the tutorial
 * before they push a screen, so that the lesson is open when the screen appears.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Customization;

namespace Nubbix.Tests.Home;

public class WardrobeLessonsTests
{
    [Fact]
    public void Following_the_hand_through_the_wardrobe_puts_on_the_first_hat()
    {
        var analytics = new RecordedAnalytics();
        using var game = new PetGame(change: container => container.Value<IAnalyticsService>(analytics));
        var (wardrobe, tutorial, screens) = (game.Resolve<ICustomizationService>(), game.Resolve<ITutorialService>(), game.Resolve<StackNavigator>(NavigatorId.RootScreens));
        Assert.True(wardrobe.ActualItemsSetConfig.TryGetItemById("cat_hat", out var hat));
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            // The chest lesson is marked as done beforehand, so that the lesson in
            // CustomizationScreen is the one that runs.
            tutorial.SetStepCompleted(TutorialStep.CustomizationChestScreen);
            wardrobe.ForceUnlock(hat, isNewItem: false);
            screens.Push<CustomizationScreen>();
        });
        game.Host.Run(3);
        // the lesson starts again at the return from a category
        game.Host.Do(() => screens.Push<CustomizationItemsScreen>(CustomizationItemsScreen.GetContextDecorator(CustomizationType.Eyes)));
        game.Host.Run(3);
        game.Host.Do(screens.Pop);
        game.Host.Run(1);
        // Newcomer goes on until the CustomizationScreen step is completed, so the assertions
        // below see the finished lesson.
        new Newcomer(game).FollowUntil(TutorialStep.CustomizationScreen);
        Assert.True(wardrobe.CurrentProfile.IsSelected(hat));
        // "started" appears twice because the visit to the Eyes category and the return from it
        // began the lesson a second time.
        Assert.Equal(["started", "started", "cat_hat_chosen", "completed"], analytics.ActionsOf("customization_tutorial"));

        // taking the hat off isn't reported, putting it on again is
        foreach (var item in new[] { null, hat })
            game.Host.Do(() => screens.Current!.Node.GetInChildren<CustomizationSliderSelectView>().Single(view => view.Item == item).SelectButton.Click());
        // Two entries are added, both by the hat. They come although the lesson's step was
        // completed before.
        Assert.Equal(["started", "started", "cat_hat_chosen", "completed", "cat_hat_chosen", "completed"], analytics.ActionsOf("customization_tutorial"));
    }

    [Fact]
    public void The_lesson_about_looks_ends_only_after_the_next_screen_could_show_an_advert()
    {
        using var game = new PetGame();
        var (tutorial, screens) = (game.Resolve<ITutorialService>(), game.Resolve<StackNavigator>(NavigatorId.RootScreens));
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            screens.Push<CustomizationChestsSliderScreen>();
        });
        game.Host.Run(1);
        game.Host.Do(screens.Current!.Node.Find("Mix and match")!.Get<Button>()!.Click);
        Assert.IsType<CustomizationScreen>(screens.Current);
        // The new screen is already current, yet the step is still open. It is completed within
        // the next half second, so code that runs in between still sees an unfinished tutorial
        // step.
        Assert.False(tutorial.IsStepCompleted(TutorialStep.CustomizationChestScreen));
        game.Host.Run(0.5);
        Assert.True(tutorial.IsStepCompleted(TutorialStep.CustomizationChestScreen));
    }
}
