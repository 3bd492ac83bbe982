using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Game.Services.Customization;

namespace Nubbix.Configs.RemoteConfig;

/// <summary>The local value of every remote config key: RemoteConfigDefaults.json, overridden by GameTuning.json.</summary>
public sealed class RemoteConfigDefaults
{
    private static readonly JsonDocumentOptions WithComments = new() { CommentHandling = JsonCommentHandling.Skip };

    private readonly JsonObject _defaults = Read("RemoteConfigDefaults.json");

    public RemoteConfigDefaults()
    {
        foreach (var (key, value) in Read("GameTuning.json"))
            _defaults[key] = value?.DeepClone();
        // item rarities come from the wardrobe catalogue
        _defaults["customizationItemsRarity"] = JsonSerializer.SerializeToNode(
            WardrobeStock.All.Garments.GroupBy(garment => garment.Rarity).ToDictionary(group => $"{group.Key}", group => group.Select(garment => garment.Item.Id)));
    }

    public JsonObject GetDefaults() => _defaults;

    /// <summary>Enables interstitial ads between screens, and offers that open by themselves.</summary>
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
