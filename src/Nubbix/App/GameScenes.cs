using Nubbix.Game.Vivarok;

namespace Nubbix.App;

/// <summary>Every scene that the game can load, by its name.</summary>
public static class GameScenes
{
    public static void Register(Scenes scenes)
    {
        scenes.Register(HomeScene.Name, () => new HomeScene());
    }
}
