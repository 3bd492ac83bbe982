namespace Nubbix.App;

/// <summary>The first scene, which stays for good: the services of the whole game, and the interface above every other scene.</summary>
public sealed class AppScene : SceneTemplate
{
    public override void Build(Scene scene)
    {
        var container = scene.Container;
        RootCanvas.Build(container, scene.Root);
        ServicesInstaller.Install(container);
        GameServicesInstaller.Install(container);
        AppEntryPointInstaller.Install(container);
    }
}
