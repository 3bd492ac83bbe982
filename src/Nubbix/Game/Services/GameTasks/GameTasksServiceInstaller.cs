namespace Nubbix.Game.Services.GameTasks;

public static class GameTasksServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<GameTasksGenerator>();
        container.Single<GameTasksDescriptionsSetConfig>();
        container.Single<GameTasksService>();
        container.AddTexts(
            ("task/eat", "Feed me {subject}{count:choose(1):|\u00A0×\u00A0{}}"), ("task/fill", "Make me {count}% {subject}"),
            ("task/mood", "happy"), ("task/satiety", "full"), ("task/hygiene", "clean"), ("task/energy", "awake"),
            ("task/melt", "Grill {count:plural:a jelly|{} jellies}"), ("task/soap", "Wash with {subject}{count:choose(1):|\u00A0×\u00A0{}}"),
            ("task/play", "Play {subject}{count:choose(1):|\u00A0×\u00A0{}}"), ("task/score", "Score {count} in {subject}"), ("task/try", "Play {subject}"),
            ("task/talk", "Tell me something{count:choose(1):|\u00A0×\u00A0{}}"), ("task/wear", "Get me something new to wear"), ("task/dress", "Try on: {subject}"), ("task/daily", "Finish all {count}"));
    }
}
