using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Game.Services.Customization;

namespace Nubbix.Configs.RemoteConfig;

/// <summary>The value of every key, as long as nothing else is known: the defaults, and above them what this game sets differently.</summary>
public sealed class RemoteConfigDefaults
{
    private static readonly JsonDocumentOptions WithComments = new() { CommentHandling = JsonCommentHandling.Skip };

    private readonly JsonObject _defaults = Read("RemoteConfigDefaults.json");

    public RemoteConfigDefaults()
    {
        foreach (var (key, value) in Read("GameTuning.json"))
            _defaults[key] = value?.DeepClone();
        // the wardrobe itself says how rare each thing in it is
        _defaults["customizationItemsRarity"] = JsonSerializer.SerializeToNode(
            WardrobeStock.All.Garments.GroupBy(garment => garment.Rarity).ToDictionary(group => $"{group.Key}", group => group.Select(garment => garment.Item.Id)));
    }

    public JsonObject GetDefaults() => _defaults;

    /// <summary>Lets advertisements come between rooms, and with them whatever else comes by itself.</summary>
    public void TurnAdvertsOn()
    {
        foreach (var (key, value) in _defaults["withAdverts"]!.AsObject())
            _defaults[key] = value?.DeepClone();
    }

    private static JsonObject Read(string name)
    {
        using var stream = typeof(RemoteConfigDefaults).Assembly.GetManifestResourceStream(name)!;
        return JsonNode.Parse(stream, documentOptions: WithComments)!.AsObject();
    }
}
