/*
 * Runs a whole pet game by firing context and games-screen signals and clicking the rating modal,
 * then checks when the modal returns. Switch and the loop over games screens each supply one
 * reason to ask, Question reads the modal queue, and Answer gives stars or closes. Start reuses
 * one folder, so the second game sees what the first one saved.
 */
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Services.Analytics;
using Nubbix.Services.Network;
using Nubbix.Tests.Pet;
using Nubbix.UI.MiniGames;
using Nubbix.UI.RateUs;

namespace Nubbix.Tests.UI;

public sealed class RateUsTests : IDisposable
{
    private static readonly (string, string) AfterThree = ("numberOfSwitchBeforeRateUs", "3"), AfterFive = ("gamesScreenShownBeforeRateUs", "5");

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    public void The_rating_is_requested_once_for_each_reason_in_every_session_until_one_is_submitted(int stars)
    {
        using (var game = Start())
        {
            Switch(game, 2);
            Assert.Null(Question(game));
            Switch(game, 1);
            Answer(game, stars);
            // The second word of a log line is the event name, so "rate_us_shown" is compared as
            // "shown". With 0 stars there is no "submitted".
            Assert.Equal(stars > 0 ? ["shown", "submitted", "closed"] : ["shown", "closed"],
                game.Resolve<CloudAnalyticsModule>().Lines.Select(line => line.Split(' ')[1]).Where(name => name.StartsWith("rate_us_")).Select(name => name["rate_us_".Length..]));
            Assert.Equal(stars == 5 ? ["https://nubbix.example/reviews"] : [], game.Host.Game.Links.Asked);
            // The switch reason is spent for this session, so five more switches stay quiet, while
            // five games screens ask again.
            Switch(game, 5);
            Assert.Null(Question(game));
            for (var visit = 0; visit < 5; visit++)
                game.Host.Do(() => game.Resolve<SignalBus>().Fire(new GamesScreenShownEvent(IsInterShown: false)));
            game.Host.Run(2);
            Answer(game, stars: 0);
        }
        using var later = Start();
        Switch(later, 4);
        // Four switches reach the limit of three again, so a missing question can be put down to
        // the rating saved earlier.
        Assert.Equal(stars == 0, Question(later) is not null);
    }

    private static void Answer(PetGame game, int stars)
    {
        var question = Question(game);
        Assert.NotNull(question);
        var buttons = question.Node.GetInChildren<Button>().ToDictionary(button => button.Node.Name);
        // Rate can't be clicked before a star is chosen, so 0 stars must leave through Close.
        Assert.False(buttons["Rate"].CanBeClicked);
        if (stars > 0)
            game.Host.Click(buttons[$"Star {stars}"].Rect.MiddleOnScreen);
        game.Host.Click(buttons[stars > 0 ? "Rate" : "Close"].Rect.MiddleOnScreen);
        game.Host.Run(3);
        Assert.Null(Question(game));
    }

    private PetGame Start() => new(_folder.Path, change: container => container.Value(ServiceAddresses.None with { Reviews = "https://nubbix.example/reviews" }), tuning: [AfterThree, AfterFive]);

    private static void Switch(PetGame game, int times)
    {
        for (var i = 0; i < times; i++)
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new ContextChangeEventInfo(ContextType.Mood, ContextType.Satiety, 0, 1, true, null)));
        game.Host.Run(2);
    }

    private static RateUsModal? Question(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current as RateUsModal;
}
