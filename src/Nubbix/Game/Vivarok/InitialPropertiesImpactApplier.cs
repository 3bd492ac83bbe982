using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.AppState;

namespace Nubbix.Game.Vivarok;

/// <summary>Applies the property changes passed to the home scene, such as those from a mini game, shortly after the pet appears.</summary>
public sealed class InitialPropertiesImpactApplier : IDisposable
{
    public const string InitialImpact = "InitialPropertiesImpactApplier/INITIAL_IMPACT";
    private const float Delay = 0.5f;

    private readonly Container _container;
    private readonly Waits _waits;
    private IReadOnlyList<PropertyModificationData>? _impact;

    public InitialPropertiesImpactApplier(Container container, SignalBus signals, Waits waits, [Inject(InitialImpact)] IReadOnlyList<PropertyModificationData>? impact = null)
    {
        (_container, _waits, _impact) = (container, waits, impact);
        signals.Subscribe<VivarokInstanceReady>(OnReady);
        signals.Subscribe<AppQuitSignal>(Apply);
    }

    /// <summary>Applies pending changes if the scene closes early, so that they aren't lost.</summary>
    public void Dispose() => Apply();

    private void OnReady() => _waits.Forget(ApplySoon());

    private async Task ApplySoon()
    {
        await _waits.Delay(Delay);
        Apply();
    }

    private void Apply()
    {
        if (_impact is not { } impact)
            return;
        _impact = null;
        _ = Command.Create<ApplyPropertiesModifications>(_container, impact).Execute();
    }
}

public static class InitialPropertiesImpactApplierInstaller
{
    public static void Install(Container container) => container.Single<InitialPropertiesImpactApplier>();
}
