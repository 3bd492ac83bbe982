using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Raises the washing property as foam is rinsed off, from its value at the start of the rinse to the maximum. Never lowers it.</summary>
public sealed class ShoweringPropertiesImpactManager(
    Container container, IRemoteConfigService remoteConfig, IPropertiesService properties, ShoweringInputProcessor showering) : IInitializable
{
    private ApplyPropertiesModifications _applyCommand = null!;
    private float? _start;

    private AbstractProperty Washing => properties.PropertiesSet.Get(PropertyType.Washing)!;

    public void Initialize()
    {
        _applyCommand = container.Create<ApplyPropertiesModifications>(remoteConfig.GetValue("showeringByActionImpact").WithoutDefault.ParseEach<PropertyModificationData>());
        showering.OnShowering.AddListener(OnShowering, container.Lifetime);
        showering.OnShoweringFinished.AddListener(OnShoweringFinished, container.Lifetime);
    }

    private void OnShowering(float progress)
    {
        _start ??= Washing.Progress;
        var wanted = float.Lerp(_start.Value, 1, progress);
        if (wanted > Washing.Progress)
            Washing.UpdateLevelValue((wanted - Washing.Progress) * (Washing.Max - Washing.Min));
    }

    /// <summary>Applies the configured property changes of a finished shower, only once: bubbles popped together raise the finish event several times.</summary>
    private void OnShoweringFinished()
    {
        if (_start is null)
            return;
        _start = null;
        _applyCommand.Execute();
    }
}
