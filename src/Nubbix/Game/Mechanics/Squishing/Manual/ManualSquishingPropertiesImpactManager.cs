using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>
/// Applies a squish's property changes in proportion to the distance dragged; one screen width or more gives the full amount. During the squishing lesson every
/// squish counts in full. The lesson has property changes of its own, which stay in force until the home closes.
/// </summary>
public sealed class ManualSquishingPropertiesImpactManager(
    Container container, IRemoteConfigService remoteConfigService, ITutorialService tutorialService, ManualSquishingManager squishingManager)
    : IInitializable
{
    private readonly Dictionary<int, float> _pointersDeltasMap = [];
    private ApplyPropertiesModifications _applyCommand = null!;

    private bool IsTutorialDone => tutorialService.IsStepCompleted(TutorialStep.Squishing);

    /// <summary>Subscribes to the squishing events. It never unsubscribes, so that a squish still counts if the scene closes during it.</summary>
    public void Initialize()
    {
        // the lesson keeps the default, because it ends only when squishing has filled the mood
        var impact = IsTutorialDone
            ? remoteConfigService.GetValue("squishingByActionImpact").WithoutDefault
            : remoteConfigService.GetValue("tutorialSquishingByActionImpact");
        _applyCommand = container.Create<ApplyPropertiesModifications>(impact.ParseEach<PropertyModificationData>());
        squishingManager.OnSquishingStart.AddListener(HandleSquishingStart);
        squishingManager.OnSquishing.AddListener(HandleSquishing);
        squishingManager.OnSquishingEnd.AddListener(HandleSquishingEnd);
    }

    private void HandleSquishingStart(ManualSquishingEvent squishing) => _pointersDeltasMap[squishing.PointerId] = 0;
    private void HandleSquishing(ManualSquishingEvent squishing) => _pointersDeltasMap[squishing.PointerId] += squishing.Delta.Length();

    private void HandleSquishingEnd(ManualSquishingEvent squishing)
    {
        _pointersDeltasMap.Remove(squishing.PointerId, out var travelled);
        _applyCommand.ImpactMultiplier = IsTutorialDone ? Math.Min(1, travelled / Camera.Screen.X) : 1;
        _applyCommand.Execute();
    }
}
