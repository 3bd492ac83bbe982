using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>
/// Applies a squish's property changes in proportion to the distance dragged; one screen width or more gives the full amount. During the squishing lesson every
/// squish counts in full.
/// </summary>
public sealed class ManualSquishingPropertiesImpactManager(
    Container container, IRemoteConfigService remoteConfigService, ITutorialService tutorialService, ManualSquishingManager squishingManager)
    : IInitializable
{
    private readonly Dictionary<int, float> _pointersDeltasMap = [];
    private ApplyPropertiesModifications _impact = null!;
    private ApplyPropertiesModifications _firstImpact = null!;

    private bool IsTutorialDone => tutorialService.IsStepCompleted(TutorialStep.Squishing);

    /// <summary>Subscribes to the squishing events. It never unsubscribes, so that a squish still counts if the scene closes during it.</summary>
    public void Initialize()
    {
        (_impact, _firstImpact) = (Read("squishingByActionImpact"), Read("tutorialSquishingByActionImpact"));
        squishingManager.OnSquishingStart.AddListener(HandleSquishingStart);
        squishingManager.OnSquishing.AddListener(HandleSquishing);
        squishingManager.OnSquishingEnd.AddListener(HandleSquishingEnd);
    }

    private void HandleSquishingStart(ManualSquishingEvent squishing) => _pointersDeltasMap[squishing.PointerId] = 0;
    private void HandleSquishing(ManualSquishingEvent squishing) => _pointersDeltasMap[squishing.PointerId] += squishing.Delta.Length();

    private void HandleSquishingEnd(ManualSquishingEvent squishing)
    {
        _pointersDeltasMap.Remove(squishing.PointerId, out var travelled);
        if (IsTutorialDone)
        {
            _impact.ImpactMultiplier = Math.Min(1, travelled / Camera.Screen.X);
            _impact.Execute();
        }
        else
        {
            _firstImpact.Execute();
        }
    }

    private ApplyPropertiesModifications Read(string key) =>
        container.Create<ApplyPropertiesModifications>(remoteConfigService.GetValue(key).ParseList<PropertyModificationData>());
}
