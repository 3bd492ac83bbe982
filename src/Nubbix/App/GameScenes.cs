using Nubbix.Game.Vivarok;

namespace Nubbix.App;

/// Every scene that the game can load, by its name.
public static class GameScenes
{
    public static void Register(Scenes scenes)
    {
        scenes.Register(HomeScene.Name, () => new HomeScene());
    }
}
