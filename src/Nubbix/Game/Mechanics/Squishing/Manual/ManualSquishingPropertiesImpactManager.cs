using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>What a squish does to the pet: more, the farther the finger went, and all of it after one screen's width.</summary>
public sealed class ManualSquishingPropertiesImpactManager(
    Container container, IRemoteConfigService remoteConfigService, ITutorialService tutorialService, ManualSquishingManager squishingManager)
    : IInitializable, ILateDisposable
{
    private readonly Dictionary<int, float> _pointersDeltasMap = [];
    private ApplyPropertiesModifications _applyCommand = null!;

    private bool IsTutorialDone => tutorialService.IsStepCompleted(TutorialStep.Squishing);

    public void Initialize()
    {
        var impact = remoteConfigService.GetValue(IsTutorialDone ? "squishingByActionImpact" : "tutorialSquishingByActionImpact");
        _applyCommand = container.Create<ApplyPropertiesModifications>(impact.Parse<List<PropertyModificationData>>() ?? []);
        squishingManager.OnSquishingStart.AddListener(HandleSquishingStart);
        squishingManager.OnSquishing.AddListener(HandleSquishing);
        squishingManager.OnSquishingEnd.AddListener(HandleSquishingEnd);
    }

    public void LateDispose()
    {
        squishingManager.OnSquishingStart.RemoveListener(HandleSquishingStart);
        squishingManager.OnSquishing.RemoveListener(HandleSquishing);
        squishingManager.OnSquishingEnd.RemoveListener(HandleSquishingEnd);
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
