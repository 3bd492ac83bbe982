using System.Text.Json.Nodes;

namespace Engine.Tests.Storage;

public class TypedJsonTests
{
    public enum Kind { Sweet, Sour }

    public interface ITreat;

    [Saved("Cake")]
    public sealed class Cake(float weight, IEnumerable<string> tags) : ITreat
    {
        public float Weight { get; } = weight;
        public IReadOnlyList<string> Tags { get; } = [.. tags];
        public Kind Kind { get; set; } = Kind.Sour;
        public bool IsHeavy => Weight > 1;
    }

    [Saved("Nut")]
    public readonly record struct Nut(int Count) : ITreat;

    [Saved("Plate")]
    public sealed record Plate(string Owner, List<ITreat?> Treats)
    {
        public Dictionary<Kind, DateTimeOffset>? Eaten { get; set; }
    }

    public sealed class Unregistered(string file)
    {
        public string File { get; } = file;
    }

    private readonly TypedJson _json = new(typeof(TypedJsonTests).Assembly);

    [Fact]
    public void Mixed_lists_maps_and_records_round_trip()
    {
        var noon = new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.FromHours(2));
        var text = _json.Write(new Plate("Ünü", [new Cake(1.5f, ["a"]) { Kind = Kind.Sweet }, new Nut(3), null]) { Eaten = new() { [Kind.Sour] = noon } });

        var plate = _json.Read<Plate>(text)!;
        var cake = Assert.IsType<Cake>(plate.Treats[0]);
        Assert.Equal(("Ünü", 1.5f, "a", Kind.Sweet), (plate.Owner, cake.Weight, Assert.Single(cake.Tags), cake.Kind));
        Assert.Equal(new Nut(3), plate.Treats[1]);
        Assert.Null(plate.Treats[2]);
        Assert.Equal(noon, plate.Eaten![Kind.Sour]);

        var layout = JsonNode.Parse(text)!;
        Assert.Equal("Plate", (string?)layout["$type"]);
        Assert.Equal(("Cake", 0), ((string?)layout["Treats"]!["$values"]![0]!["$type"], (int)layout["Treats"]!["$values"]![0]!["Kind"]!));
        Assert.Null(layout["Treats"]!["$values"]![0]!["IsHeavy"]);
    }

    [Fact]
    public void Members_may_also_be_in_camel_case() => Assert.Equal(new Nut(3), _json.Read<Nut>("""{"$type": "Nut", "count": 3}"""));

    [Theory]
    [InlineData("""{"$type": "System.IO.FileInfo, System.Runtime", "fileName": "/etc/passwd"}""")]
    [InlineData("""{"$type": "Unregistered", "file": "x"}""")]
    [InlineData("""{"$type": "Plate", "Owner": "x"}""")]
    [InlineData("""{"Count": 1}""")]
    [InlineData("""{"$type": "Nut", "Count": {"$type": "Nut"}}""")]
    [InlineData("""{"$type": "Nut", "Count": 1e99}""")]
    [InlineData("[]")]
    public void Unregistered_or_mismatched_types_are_rejected(string text) => Assert.ThrowsAny<Exception>(() => _json.Read<ITreat>(text));

    [Theory]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("""{"Owner": null, "Treats": {"$values": []}}""")]
    [InlineData("""{"Owner": "x", "Treats": null}""")]
    [InlineData("""{"Owner": "x", "Treats": {"$values": [{"$type": "Cake", "Weight": 1, "Tags": {"$values": [null]}}]}}""")]
    [InlineData("""{"Owner": "x", "Owner": "y", "Treats": {"$values": []}}""")]
    [InlineData("""{"Owner": "\ud800", "Treats": {"$values": []}}""")]
    public void Null_missing_or_invalid_values_of_required_members_are_rejected(string text) => Assert.ThrowsAny<Exception>(() => _json.Read<Plate>(text));

    [Fact]
    public void Types_and_values_that_cannot_be_saved_throw_early()
    {
        _json.Check<Dictionary<string, List<ITreat>>>();
        Assert.Throws<InvalidOperationException>(_json.Check<List<Unregistered>>);
        Assert.ThrowsAny<Exception>(() => _json.Write(float.NaN));
    }
}
