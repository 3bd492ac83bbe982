namespace Nubbix.Game.Services.Tutorial;

public static class TutorialServiceInstaller
{
    public static void Install(Container container) => container.Single<TutorialService>();
}
