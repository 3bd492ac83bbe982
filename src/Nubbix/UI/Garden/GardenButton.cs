using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Garden;

/// <summary>The food screen's garden button. Visible once the main tutorial and the fridge lesson are done.</summary>
public sealed class GardenButton : Component
{
    [Inject] private readonly GardenLoader _loader = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public static RectNode Template() => HomeTile.Template("Garden", "home/garden", Look.Energy, Thing.Template("sprout", 62), new GardenButton());

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += _loader.Load;
        _signals.Subscribe<TutorialStepCompleted>(Refresh, Lifetime);
        Refresh();
    }

    private void Refresh() => Node.IsActive = _tutorial.IsStepCompleted(TutorialStep.FridgeOpening) && _tutorial.IsGameFlowTutorialCompleted();
}

/// <summary>Sends the analytics event for the food screen's garden button and opens the garden.</summary>
public sealed class GardenLoader(IAnalyticsService analytics, Container container)
{
    public void Load()
    {
        analytics.TrackEvent("garden", "open");
        Command.Launch<GoToGarden>(container);
    }
}
