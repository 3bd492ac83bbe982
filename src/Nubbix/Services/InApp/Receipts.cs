using System.Text.Json;
using System.Text.Json.Nodes;
using Corvadel.InApp;

namespace Nubbix.Services.InApp;

/// <summary>Reads fields from receipts, which are JSON nested in JSON strings, three levels deep.</summary>
public static class Receipts
{
    /// <summary>Returns the field; null if it is missing or the receipt is unreadable, which is logged if there is a log.</summary>
    public static string? Read(StoreProduct product, string field, Log? log = null)
    {
        if (!product.HasReceipt)
            return null;
        try
        {
            var payload = (string?)(JsonNode.Parse(product.Receipt!)?["Payload"] ?? throw new JsonException("It has no payload"));
            return string.IsNullOrEmpty(payload) || (string?)JsonNode.Parse(payload)?["json"] is not { } json ? null : JsonNode.Parse(json)?[field]?.ToString();
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or ArgumentException)
        {
            log?.Error($"The receipt for \"{product.Id}\" can't be read", exception);
            return null;
        }
    }
}
