using Nubbix.Services.RemoteConfig;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames;

/// <summary>
/// Base scene of all mini games: phases, score, rewards, pause and exit. The arguments are the remote config keys of the score parameters and the property impact.
/// </summary>
public abstract class MiniGameScene(string scoreKey, string impactKey) : SceneTemplate
{
    /// <summary>The UI over the game, with the score and the close button. A game adds its own UI to it.</summary>
    protected RectNode Overlay { get; } = MiniGameOverlay.Template();

    /// <summary>Whether a pause stops the scene's time, and with it bodies, particles and the friends' animations.</summary>
    protected virtual bool StopsInPause => true;

    public sealed override void Build(Scene scene)
    {
        var container = scene.Container;
        container.Single<MiniGameProgressManager>(scoreKey);
        // after a restart, the previous round's accumulators are already bound and keep their totals
        if (container.TryResolve<MiniGameImpactAccumulator>() is null)
        {
            var impact = container.Resolve<IRemoteConfigService>().GetValue(impactKey).WithoutDefault;
            container.Single<MiniGameImpactAccumulator>(impact.Parse<MiniGamePropertiesImpact>() ?? new(0, 0, 0));
        }
        if (container.TryResolve<MiniGameExperienceAccumulator>() is null)
            container.Single<MiniGameExperienceAccumulator>();
        container.Single<MiniGameManager>(StopsInPause ? scene.TimeScale : new TimeScale());
        container.Single<PlayTime>();
        container.Single<MiniGameRewards>();
        container.Single<MiniGameModalProcessor>();
        container.Single<UnfinishedPlay>();
        scene.Root.Add(new RectNode("Interface", new Canvas(), Overlay));
        BuildGame(scene);
    }

    protected abstract void BuildGame(Scene scene);
}
