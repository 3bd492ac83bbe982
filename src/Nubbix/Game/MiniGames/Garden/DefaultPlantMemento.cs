using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>
/// The saved form of a pot's plant. To stay compatible with existing saves, the state is stored as a full type name and dates are in local time. A missing member
/// has the value of an empty pot, and a missing date is the current time.
/// </summary>
[method: JsonConstructor]
public sealed record DefaultPlantMemento(
    [property: JsonPropertyName("plantState")] string State = DefaultPlantMemento.States + nameof(PlantState.EmptyState),
    [property: JsonPropertyName("stateStartDate")] DateTimeOffset? StateStartDate = null,
    [property: JsonPropertyName("stateEndDate")] DateTimeOffset? StateEndDate = null,
    [property: JsonPropertyName("fertilizeCount")] int FertilizeCount = 0,
    [property: JsonPropertyName("startedGrowth")] bool StartedGrowth = false,
    [property: JsonPropertyName("plantIndex")] int PlantIndex = -1)
{
    private const string States = "Game.MiniGames.Garden.State.", Module = ", Nubbix";

    public DefaultPlantMemento(PlantGrowth growth) : this(
        States + growth.State + Module, growth.Start.ToLocalTime(), growth.End.ToLocalTime(), growth.FertilizeCount, growth.State != PlantState.EmptyState, growth.Kind)
    {
    }

    /// <summary>Parses a pot's saved JSON. Returns an empty pot for no text, and null for invalid text.</summary>
    public static PlantGrowth? Read(string? text, DateTimeOffset now)
    {
        if (string.IsNullOrEmpty(text))
            return PlantGrowth.Empty;
        try
        {
            return JsonSerializer.Deserialize<DefaultPlantMemento>(text)!.ToGrowth(now);
        }
        catch (Exception)
        {
            return null;
        }
    }

    private PlantGrowth ToGrowth(DateTimeOffset now)
    {
        var name = State.Split(',')[0];
        var state = Enum.GetValues<PlantState>().First(state => name == States + state);
        return StartedGrowth && PlantIndex >= 0 && state != PlantState.EmptyState
            ? new(state, StateStartDate ?? now, StateEndDate ?? now, FertilizeCount, PlantIndex)
            : PlantGrowth.Empty;
    }
}
