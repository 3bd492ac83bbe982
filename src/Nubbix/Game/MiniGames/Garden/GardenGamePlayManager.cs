using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>
/// Applies the held tool to the pot under the pointer. With no tool held, a tap on a pot uses the tool that it needs, and a press picks up the watering can if the
/// pot can only be watered. A tool's use is charged when it takes effect, so leaving the garden during its animation costs nothing.
/// </summary>
public sealed class GardenGamePlayManager(
    IReadOnlyList<GardenPlantBehaviour> plants, ToolsDragAndDropController hand, IGardenToolService tools, GardenRewardManager rewards,
    IInAppMonetizationService monetization, IAnalyticsService analytics, Onlooker pet, Camera camera, Waits waits) : IInitializable, ITickable
{
    /// <summary>Offset of a working tool from the pot, in world units: above the soil.</summary>
    private static readonly Vector3 ToolPlace = new(0, 2.3f, 1.2f);

    private GardenPlantBehaviour? _pressed;
    private GardenPlantBehaviour? _hovered;

    /// <summary>True once the can has watered the hovered pot, so that one watering counts as one interaction.</summary>
    private bool _hasWatered;

    /// <summary>True once the hovered pot has refused the can, which it does only once.</summary>
    private bool _hasRefused;

    /// <summary>Queue of the pots that were tapped while the tool that they need was busy in another pot.</summary>
    private readonly Queue<GardenPlantBehaviour> _next = [];

    /// <summary>Raised when a tool has been applied to a pot.</summary>
    public event Action<GardenPlantBehaviour, GardenToolType>? Interacted;

    public void Initialize()
    {
        hand.Pressed += OnPressed;
        hand.Released += OnReleased;
        hand.ToolMoved += OnToolMoved;
        hand.ToolDropped += OnToolDropped;
        monetization.ShowOfferAt(new Placement(OfferPlacement.OpenGarden));
    }

    public void Tick()
    {
        tools.RecalculateTimeToRefill();
        if (hand.Tool is null && _next.TryPeek(out var plant) && ToolFor(plant) is not { IsBusy: true })
            UseFittingTool(_next.Dequeue());
    }

    private void OnPressed(Vector2 place)
    {
        var plant = PlantAt(place);
        var isFertilizable = plant?.Accepts(GardenToolType.Fertilizer) == true && tools.IsToolAvailableToUse(GardenToolType.Fertilizer);
        var canOnlyBeWatered = !isFertilizable && plant?.Accepts(GardenToolType.WateringCan) == true;
        // with an empty can, the press still counts as a tap, which also offers the fertilizer if that is what the plant lacks
        if (!canOnlyBeWatered || !hand.Take(hand.GetTool(GardenToolType.WateringCan)))
            _pressed = plant;
    }

    private void OnReleased()
    {
        var plant = _pressed;
        _pressed = null;
        if (plant is null || hand.Tool is not null)
            return;
        if (ToolFor(plant) is not { IsBusy: true })
            UseFittingTool(plant);
        else if (!_next.Contains(plant))
            _next.Enqueue(plant);
    }

    private void UseFittingTool(GardenPlantBehaviour plant)
    {
        if (ToolFor(plant) is { } fitting && hand.Take(fitting))
            Use(fitting, plant);
    }

    /// <summary>Returns the tool that a tap on this pot uses, if any.</summary>
    private GardenToolView? ToolFor(GardenPlantBehaviour plant) =>
        hand.Tools.FirstOrDefault(tool => tool.ToolType != GardenToolType.WateringCan && plant.Accepts(tool.ToolType));

    private void OnToolMoved(Vector2 place)
    {
        var plant = PlantAt(place);
        if (plant != _hovered)
            EndHover();
        _hovered = plant;
        if (plant is null)
            return;
        if (hand.Tool is WateringCanToolView can)
            Water(can, plant);
        else if (hand.Tool?.ToolType == GardenToolType.Seeds && plant.Accepts(GardenToolType.Seeds))
            plant.Preview(FreeKind());
    }

    private void OnToolDropped(Vector2 place)
    {
        EndHover();
        if (PlantAt(place) is not { IsBusy: false } plant || hand.Tool is not { ToolType: not GardenToolType.WateringCan } tool)
            return;
        if (plant.Accepts(tool.ToolType))
            Use(tool, plant);
        else
            plant.Refuse();
    }

    private void EndHover()
    {
        _hovered?.EndPreview();
        (_hovered, _hasWatered, _hasRefused) = (null, false, false);
        if (hand.Tool is WateringCanToolView can)
            can.SetPouring(false);
    }

    /// <summary>Waters the plant for one frame, or plays the pot's refusal animation if the plant can't be watered or the can is empty.</summary>
    private void Water(WateringCanToolView can, GardenPlantBehaviour plant)
    {
        var isThirsty = plant.Accepts(GardenToolType.WateringCan);
        var isWatered = isThirsty && tools.TryToUseTool(GardenToolType.WateringCan);
        can.SetPouring(isWatered);
        if (!isWatered)
        {
            // no refusal if the plant has just ripened under the can
            if (!_hasRefused && !plant.IsBusy && (isThirsty || !_hasWatered))
            {
                _hasRefused = true;
                plant.Refuse();
            }
            return;
        }
        if (!_hasWatered)
        {
            _hasWatered = true;
            plant.Click();
            Track(plant.PlantIndex, GardenToolType.WateringCan);
        }
        plant.Water();
        Interacted?.Invoke(plant, GardenToolType.WateringCan);
    }

    private void Use(GardenToolView tool, GardenPlantBehaviour plant)
    {
        hand.Release();
        plant.Click();
        if (tool.ToolType == GardenToolType.Seeds)
            plant.Reserve(FreeKind());
        waits.Forget(Work(tool, plant));
    }

    private async Task Work(GardenToolView tool, GardenPlantBehaviour plant)
    {
        plant.IsBusy = true;
        try
        {
            await waits.Await(tool.Work(plant.Node.WorldPosition + ToolPlace));
        }
        finally
        {
            plant.IsBusy = false;
        }
        // the plant's state may have changed during the tool's animation
        if (!plant.Accepts(tool.ToolType) || !tools.TryToUseTool(tool.ToolType))
        {
            plant.Refuse();
            return;
        }
        Track(plant.PlantIndex, tool.ToolType);
        Apply(tool.ToolType, plant);
        Interacted?.Invoke(plant, tool.ToolType);
    }

    private void Apply(GardenToolType tool, GardenPlantBehaviour plant)
    {
        var (kind, isRipe) = (plant.PlantIndex, plant.Growth.State == PlantState.HarvestState);
        switch (tool)
        {
            case GardenToolType.Seeds:
                plant.Plant(kind);
                break;
            case GardenToolType.Fertilizer:
                plant.Fertilize();
                break;
            case GardenToolType.Shovel:
                // clear the pot before queuing the reward, so that one save holds both changes
                plant.Clear();
                if (isRipe)
                    Harvest(kind);
                break;
        }
    }

    private void Harvest(int kind)
    {
        pet.Cheer();
        waits.Forget(Reward(kind));
    }

    /// <summary>Queues the reward, and shows it when the harvests that follow have finished. Those that wait until the player has used the tool in hand don't delay it.</summary>
    private async Task Reward(int kind)
    {
        rewards.GetReward(kind);
        await waits.Until(() => (_next.Count == 0 || hand.Tool is not null) && !hand.Tools.Any(tool => tool.IsBusy));
        await rewards.Present();
    }

    /// <summary>Returns the first plant kind that no pot has.</summary>
    private int FreeKind() => Enumerable.Range(0, plants.Count).First(kind => plants.All(plant => plant.PlantIndex != kind));

    private GardenPlantBehaviour? PlantAt(Vector2 place)
    {
        // Index loops avoid allocating enumerators every frame. The check marks of ripe plants are tested first, because they overlap the pots on the step above.
        for (var i = 0; i < plants.Count; i++)
        {
            if (plants[i].IsReadyIconAt(place))
                return plants[i];
        }
        var ray = camera.ScreenRay(place);
        for (var i = 0; i < plants.Count; i++)
        {
            if (plants[i].IsHitBy(ray))
                return plants[i];
        }
        return null;
    }

    private void Track(int kind, GardenToolType tool) => analytics.TrackEvent("garden", tool switch
    {
        GardenToolType.Seeds => "seeds_planted",
        GardenToolType.Fertilizer => "plant_fertilized",
        GardenToolType.WateringCan => "plant_watered",
        GardenToolType.Shovel => "plant_harvested",
        _ => $"undefined_tool_type_{tool}",
    }, new() { ["pot_id"] = $"{kind}" });
}
