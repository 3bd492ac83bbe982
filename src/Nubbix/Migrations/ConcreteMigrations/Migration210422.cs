using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Saving;
using Nubbix.Utils.Persistent;

namespace Nubbix.Migrations.ConcreteMigrations;

/// <summary>Splits the single JSON save of the earliest versions into packages. Missing sections start with their defaults.</summary>
public sealed class Migration210422(Preferences preferences, TypedJson json, Log log) : Migration
{
    private const string SaveKey = "Save";

    private readonly PersistentStringDictionary _packages = new(preferences, "savedKeys");

    public override Version TargetVersion => new(1, 2, 0);

    public override void Migrate()
    {
        if (Read() is not { } save)
            return;
        Move("Properties", save["Properties"]?["item"]?["_list"], old => new PropertyRecord(NeedOf(old), (float)old["level"]!, 0, 1));
        Move("Modifiers", save["Modifiers"]?["item"], old => new ModifierRecord(NeedOf(old), (float)old["_diffBySecond"]!, [.. Items(old["_tags"]).Select(tag => (string)tag!)]));
        foreach (var stock in new[] { "FOOD_SERVICE/ SUBSTANCE_RECORDS", "FOOD_SERVICE/FOOD_RECORDS" })
            Move(stock, save[stock]?["item"], old => new FoodRecord((FoodType)(int)old["type"]!, (int)old["count"]!));
        Move(WashingService.SoapRecordsKey, save["WASHING_SERVICE/SOAP_RECORDS"]?["item"], old => new SoapRecord((SoapType)(int)old["type"]!, (int)old["count"]!, (int)old["resource"]!));
        preferences.Delete(SaveKey);
        preferences.Flush();
    }

    private void Move<T>(string section, JsonNode? list, Func<JsonNode, T> convert)
    {
        if (list is null)
            return;
        try
        {
            _packages.Set(section, json.Write(new SaveContainer<List<T>>([.. Items(list).Select(item => convert(item!))])));
        }
        catch (Exception exception)
        {
            log.Warning($"\"{section}\" of an early version can't be read and is reset: {exception}");
        }
    }

    /// <summary>Derives the need from the saved class name, such as "MoodProperty" or "ContinuousMoodModifier".</summary>
    private static PropertyType NeedOf(JsonNode old)
    {
        var name = ((string)old["$type"]!).Split(',')[0].Split('.')[^1];
        return Enum.GetValues<PropertyType>().First(type => name.Contains($"{type}"));
    }

    private static JsonArray Items(JsonNode? list) => (list as JsonArray ?? list?["$values"])!.AsArray();

    private JsonObject? Read()
    {
        if (preferences.GetString(SaveKey) is not { Length: > 0 } text)
            return null;
        try
        {
            return JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException exception)
        {
            log.Error("The save of an early version can't be read; it is left unchanged", exception);
            return null;
        }
    }
}
