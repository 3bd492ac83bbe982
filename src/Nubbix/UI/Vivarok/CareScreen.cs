using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;

namespace Nubbix.UI.Vivarok;

/// <summary>The care for one need. The header's close button leads back to the pet.</summary>
public abstract class CareScreen : FadingStackScreen
{
    private readonly HeaderSetup _wayBack;

    [Inject] private readonly SignalBus _signals = null!;

    protected CareScreen() => _wayBack = new(headerEnabled: true, experienceBarEnabled: true, lootBoxPanelEnabled: true, rightButtonEnabled: true,
        propertiesPanelEnabled: false, LootBoxPanelPosition.Center, () => _signals.Fire(new TopLevelContextChangeRequestSignal(ContextType.Mood)));

    [Inject] protected Header Header { get; private init; } = null!;

    public override void OnAppear(Action? onComplete)
    {
        Header.AddVisualSetup(_wayBack);
        base.OnAppear(onComplete);
    }

    public override void OnDisappear(Action? onComplete)
    {
        Header.RemoveVisualSetup(_wayBack);
        base.OnDisappear(onComplete);
    }

    protected override void OnDestroy() => Header.RemoveVisualSetup(_wayBack);
}
