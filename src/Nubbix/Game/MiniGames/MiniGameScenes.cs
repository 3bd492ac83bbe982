using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames;

public static class MiniGameScenes
{
    /// <summary>Registers a mini game's display name and scene.</summary>
    public static void AddMiniGame(this Container container, MiniGameType type, string name, Func<MiniGameScene> scene)
    {
        container.AddTexts((new MiniGameConfig(type).GameNameLocalizationKey, name));
        container.Resolve<Scenes>().Register(type.ToString(), scene);
    }
}
