using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames;

/// <summary>What every mini game has: the phases of a play, score, rewards, pause and way out. The keys name what its points and good deeds are worth.</summary>
public abstract class MiniGameScene(string scoreKey, string impactKey) : SceneTemplate
{
    /// <summary>Lies over the game, with score and close button. What else the game shows is added to it.</summary>
    protected RectNode Overlay { get; } = MiniGameOverlay.Template();

    public sealed override void Build(Scene scene)
    {
        var container = scene.Container;
        container.Single<MiniGameProgressManager>(scoreKey);
        // a play that follows another brings these along
        if (container.TryResolve<MiniGameImpactAccumulator>() is null)
            container.Single<MiniGameImpactAccumulator>(container.Resolve<IRemoteConfigService>().GetValue(impactKey).Parse<MiniGamePropertiesImpact>() ?? MiniGamePropertiesImpact.None);
        if (container.TryResolve<MiniGameExperienceAccumulator>() is null)
            container.Single<MiniGameExperienceAccumulator>();
        container.Single<MiniGameManager>();
        container.Single<MiniGameRewards>();
        container.Single<MiniGameModalProcessor>();
        container.Single<UnfinishedPlay>();
        scene.Root.Add(Overlay);
        BuildGame(scene);
    }

    protected abstract void BuildGame(Scene scene);
}
