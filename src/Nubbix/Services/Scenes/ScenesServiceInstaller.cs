/*
 * Registers the scene loader and the loading-screen transitions that run on top of it.
 */
namespace Nubbix.Services.Scenes;

public static class ScenesServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<ScenesService>();
        container.Single<SceneTravel>();
    }
}
