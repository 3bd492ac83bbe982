/*
 * Registers the task generator, the descriptions config and the service, and adds the text
 * templates that describe tasks to the player.
 */
namespace Nubbix.Game.Services.GameTasks;

public static class GameTasksServiceInstaller
{
    /// <summary>
    /// Appended to a text to say how often: a count of 1 adds nothing, 2 adds "twice" and 3 adds "3
    /// times". The no-break space keeps the number and the word on one line.
    /// </summary>
    private const string Times = "{count:choose(1|2):| twice| {}\u00A0times}";

    public static void Install(Container container)
    {
        container.Single<GameTasksGenerator>();
        container.Single<GameTasksDescriptionsSetConfig>();
        container.Single<GameTasksService>();
        container.AddTexts(
            ("task/eat", "Feed me the {subject.ToLower}" + Times), ("task/fill", "Make me {count}% {subject}"),
            ("task/mood", "happy"), ("task/satiety", "full"), ("task/hygiene", "clean"), ("task/energy", "awake"),
            ("task/melt", "Grill {count:plural:a jelly|{} jellies}"), ("task/soap", "Wash me with the {subject.ToLower}" + Times),
            ("task/play", "Play {subject}" + Times + "{points:choose(0|1):|| ({} points or more)}"), ("task/score", "Score {count} in one round of {subject}"), ("task/try", "Play {subject}"),
            ("task/talk", "Talk to me" + Times), ("task/wear", "Get me something new to wear"), ("task/dress", "Try on: {subject}"), ("task/daily", "Claim all {count}"));
    }
}
