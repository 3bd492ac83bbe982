using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Utils.Persistent;

namespace Nubbix.Migrations.ConcreteMigrations;

/// <summary>Splits the single text of the first versions into packages.</summary>
public sealed class Migration210422(Preferences preferences, Log log) : Migration
{
    private const string SaveKey = "Save";

    private static readonly (string Section, string Element)[] Lists =
    [
        ("Properties", "AbstractProperty"), ("Modifiers", "IPropertyModifier"), ("WASHING_SERVICE/SOAP_RECORDS", "SoapRecord"),
        ("FOOD_SERVICE/ SUBSTANCE_RECORDS", "FoodRecord"), ("FOOD_SERVICE/FOOD_RECORDS", "FoodRecord"),
    ];

    public override Version TargetVersion => new(1, 2, 0);

    public override void Migrate()
    {
        if (Read() is not { } save)
            return;
        var packages = new PersistentStringDictionary(preferences, "savedKeys");
        foreach (var (section, element) in Lists)
        {
            var item = (save[section] as JsonObject)?["item"];
            var list = section == "Properties" ? (item as JsonObject)?["_list"] : item;
            packages.Set(section, new JsonObject { ["$type"] = $"SaveContainer<List<{element}>>", ["Item"] = list?.DeepClone() }.ToJsonString());
        }
        preferences.Delete(SaveKey);
        preferences.Flush();
    }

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
            log.Error("The save of an early version can't be read; it stays where it is", exception);
            return null;
        }
    }
}
