using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>A pot's plant as every profile has stored it: with its state's full name, and dates in the player's own time.</summary>
[method: JsonConstructor]
public sealed record DefaultPlantMemento(
    [property: JsonPropertyName("plantState")] string State,
    [property: JsonPropertyName("stateStartDate")] DateTimeOffset StateStartDate,
    [property: JsonPropertyName("stateEndDate")] DateTimeOffset StateEndDate,
    [property: JsonPropertyName("fertilizeCount")] int FertilizeCount,
    [property: JsonPropertyName("startedGrowth")] bool StartedGrowth,
    [property: JsonPropertyName("plantIndex")] int PlantIndex)
{
    private const string States = "Game.MiniGames.Garden.State.", Module = ", Nubbix";

    public DefaultPlantMemento(PlantGrowth growth) : this(
        States + growth.State + Module, growth.Start.ToLocalTime(), growth.End.ToLocalTime(), growth.FertilizeCount, growth.State != PlantState.EmptyState, growth.Kind)
    {
    }

    /// <summary>What a pot's text tells, if anybody can read it. Nothing grows where nothing is written.</summary>
    public static PlantGrowth? Read(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return PlantGrowth.Empty;
        try
        {
            return JsonSerializer.Deserialize<DefaultPlantMemento>(text)!.ToGrowth();
        }
        catch (Exception)
        {
            return null;
        }
    }

    private PlantGrowth ToGrowth()
    {
        var name = State.Split(',')[0];
        var state = Enum.GetValues<PlantState>().First(state => name == States + state);
        return StartedGrowth && PlantIndex >= 0 && state != PlantState.EmptyState
            ? new(state, StateStartDate, StateEndDate, FertilizeCount, PlantIndex)
            : PlantGrowth.Empty;
    }
}
