using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>
/// Guides the player from the first seeds to the first harvest. Only one pot is shown, and each tool appears when it is needed. The plant ripens at once when
/// watering brings it to its last stage or the can is empty.
/// </summary>
public sealed class GardenTutorialManager(
    HelpingHand hand, IReadOnlyList<GardenPlantBehaviour> plants, ToolsDragAndDropController tools, GardenGamePlayManager garden,
    IGardenToolService toolService, ITutorialService tutorial, Camera camera, Clock clock) : IInitializable, ITickable
{
    private GardenToolType _step = GardenToolType.NotEquipped;
    private float _secondsToHand;

    /// <summary>True once the player has used the fertilizer, which is taught only once, even if the plant accepts more.</summary>
    private bool _hasFertilized;

    /// <summary>The plant that is furthest along in its growth.</summary>
    private GardenPlantBehaviour Plant => plants.MaxBy(plant => plant.Growth.State)!;

    public void Initialize()
    {
        garden.Interacted += OnInteracted;
        foreach (var pot in plants)
            pot.SwitchVisibility(false, skipAnimation: true);
    }

    public void Tick()
    {
        if (tutorial.IsStepCompleted(TutorialStep.GardenTutorial))
            return;
        var plant = Plant;
        if (plant.IsBusy)
        {
            hand.Leave();
            (_step, _secondsToHand) = (GardenToolType.NotEquipped, 0);
            return;
        }
        var step = tools.Tools.Select(tool => tool.ToolType).FirstOrDefault(tool => plant.Accepts(tool) && !(_hasFertilized && tool == GardenToolType.Fertilizer), _step);
        if (step != _step)
            Begin(step);
        else if (_secondsToHand > 0 && (_secondsToHand -= clock.Delta) <= 0)
            Point(step, plant);
    }

    private void Begin(GardenToolType step)
    {
        _step = step;
        foreach (var tool in tools.Tools)
            tool.SetShown(tool.ToolType <= step);
        hand.Leave();
        _secondsToHand = step switch
        {
            GardenToolType.Fertilizer => 0.5f,
            // leaves time to see what the fertilizer did
            GardenToolType.WateringCan => 1.4f,
            _ => 1,
        };
    }

    /// <summary>Points the hand from the tool to the plant, whose pot appears with the first hand.</summary>
    private void Point(GardenToolType step, GardenPlantBehaviour plant)
    {
        plant.SwitchVisibility(true);
        hand.Drag(() => OnScreen(tools.GetTool(step).Home + Vector3.UnitY), () => OnScreen(plant.Node.WorldPosition + 2 * Vector3.UnitY));
    }

    private void OnInteracted(GardenPlantBehaviour plant, GardenToolType tool)
    {
        _hasFertilized |= tool == GardenToolType.Fertilizer;
        if (tool == GardenToolType.WateringCan && (plant.Growth.State == PlantState.GrowthState || !toolService.IsToolAvailableToUse(tool)))
            plant.ForceSetHarvest();
        if (tool != GardenToolType.Shovel)
            return;
        tutorial.SetStepCompleted(TutorialStep.GardenTutorial);
        garden.Interacted -= OnInteracted;
        hand.Leave();
        foreach (var pot in plants)
            pot.SwitchVisibility(true);
    }

    private Vector2? OnScreen(Vector3 place) => camera.ToScreen(place);
}
