using Nubbix.Game.Services.GardenTools;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>A plant's growth stages. The code relies on their order.</summary>
public enum PlantState { EmptyState, SeedState, SproutState, FloweringState, GrowthState, HarvestState, DeadState }

/// <summary>
/// The state of one pot's plant. It ripens at End. The intermediate stages and the time of death count from Start, which watering and fertilizing reset to the
/// current time. Kind is -1 for an empty pot.
/// </summary>
public readonly record struct PlantGrowth(PlantState State, DateTimeOffset Start, DateTimeOffset End, int FertilizeCount, int Kind)
{
    private const float SproutPart = 0.3f, FloweringPart = 0.6f;

    public static readonly PlantGrowth Empty = new(PlantState.EmptyState, DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch, 0, -1);

    public bool IsGrowing => State is > PlantState.EmptyState and < PlantState.HarvestState;

    public static PlantGrowth Plant(int kind, TimeSpan growTime, DateTimeOffset now) => new(PlantState.SeedState, now, now + growTime, 0, kind);

    public bool Accepts(GardenToolType tool, int fertilizeCountLimit) => State switch
    {
        PlantState.EmptyState => tool == GardenToolType.Seeds,
        PlantState.SproutState or PlantState.FloweringState or PlantState.GrowthState =>
            tool == GardenToolType.WateringCan || tool == GardenToolType.Fertilizer && FertilizeCount < fertilizeCountLimit,
        PlantState.HarvestState or PlantState.DeadState => tool == GardenToolType.Shovel,
        _ => false,
    };

    /// <summary>Advances by at most one stage, if it is due.</summary>
    public PlantGrowth Next(DateTimeOffset now, TimeSpan liveTime)
    {
        // the system clock was set back: move Start to now and keep the time from Start to End
        if (now < Start)
            return this with { Start = now, End = now + (End - Start) };
        return State switch
        {
            PlantState.SeedState => this with { State = PlantState.SproutState },
            PlantState.SproutState when now > After(SproutPart) => this with { State = PlantState.FloweringState },
            PlantState.FloweringState when now > After(FloweringPart) => this with { State = PlantState.GrowthState },
            PlantState.GrowthState when now > End => Ripe(),
            PlantState.HarvestState when now > Start + liveTime => this with { State = PlantState.DeadState },
            _ => this,
        };
    }

    /// <summary>Advances through all stages that are due, for example after an absence.</summary>
    public PlantGrowth CatchUp(DateTimeOffset now, TimeSpan liveTime)
    {
        var (before, growth) = (this, Next(now, liveTime));
        while (growth != before)
            (before, growth) = (growth, growth.Next(now, liveTime));
        return growth;
    }

    public PlantGrowth Ripe() => this with { State = PlantState.HarvestState, FertilizeCount = 0 };

    public PlantGrowth Fertilize(float factor, DateTimeOffset now) =>
        CareFor(now) with { End = now.AddTicks((long)((End - now).Ticks / factor)), FertilizeCount = FertilizeCount + 1 };

    public PlantGrowth Water(TimeSpan gain, DateTimeOffset now) => CareFor(now) with { End = End - gain };

    /// <summary>Moves Start and End into the past by this much time. State changes only when Next or CatchUp is called.</summary>
    public PlantGrowth Age(TimeSpan time) => State == PlantState.EmptyState ? this : this with { Start = Start - time, End = End - time };

    /// <summary>Resets Start to now and advances a sprout to flowering.</summary>
    private PlantGrowth CareFor(DateTimeOffset now) => this with { Start = now, State = State == PlantState.SproutState ? PlantState.FloweringState : State };

    private DateTimeOffset After(float part) => Start.AddTicks((long)((End - Start).Ticks * part));
}
