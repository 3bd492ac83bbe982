using System.Text.Json;
using System.Text.Json.Nodes;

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
    }

    public JsonObject GetDefaults() => _defaults;

    private static JsonObject Read(string name)
    {
        using var stream = typeof(RemoteConfigDefaults).Assembly.GetManifestResourceStream(name)!;
        return JsonNode.Parse(stream, documentOptions: WithComments)!.AsObject();
    }
}
