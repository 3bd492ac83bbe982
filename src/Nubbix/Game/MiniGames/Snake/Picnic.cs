using System.Numerics;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Builds the meadow and picnic props around the field.</summary>
public static class Picnic
{
    private static readonly (float X, float Z, float Size)[] Bushes =
    [
        (-5.3f, 10.5f, 1.2f), (4.6f, 9.6f, 1.15f), (2.4f, 11.4f, 1.3f), (-0.4f, 12.4f, 1.3f), (5.2f, 5, 0.8f),
        (-5.3f, 3.4f, 0.8f), (-3.2f, 12.3f, 1.2f), (5.1f, -9.4f, 0.9f), (-5, -9.8f, 0.9f),
    ];

    private static readonly (float X, float Z, string Kind)[] Flowers =
    [
        (-4.25f, -1.5f, "daisy"), (-4.45f, -2.3f, "daisy-pink"), (4.2f, -3.2f, "daisy"), (4.35f, -4.1f, "daisy-violet"), (-4.15f, -5.8f, "daisy"), (4.25f, 1.2f, "daisy-pink"),
        (4.5f, 0.5f, "daisy"), (-4.3f, 6, "daisy-violet"), (-4.6f, 5.2f, "daisy"), (4.3f, -7, "daisy"), (0.3f, 8.7f, "daisy-pink"), (3.2f, 8.5f, "daisy"),
        (-4.3f, 1.6f, "daisy-pink"), (4.4f, 6.4f, "daisy"), (-0.9f, 9.7f, "daisy"), (-4.4f, -7, "daisy-violet"), (-3.9f, 8.6f, "daisy-pink"),
    ];

    private static readonly (string Model, Vector3 Place, float Size)[] Foods =
    [
        ("apple", new(1.45f, 0.6f, 9.35f), 0.27f), ("carrot", new(2.05f, 0.65f, 9.45f), 0.33f), ("banana", new(1.78f, 0.7f, 9.85f), 0.33f),
    ];

    public static Node Build(Content content)
    {
        var picnic = new Node("Picnic");
        Add("snake/meadow", new Vector3(0, -0.25f, 0), 1).GetInChildren<MeshRenderer>().First().CastsShadow = false;
        foreach (var (x, z, size) in Bushes)
            Add("snake/bush", new Vector3(x, -0.3f, z), size, new Vector3(0, x * 40, 0));
        foreach (var (x, z, kind) in Flowers)
            Add($"snake/{kind}", new Vector3(x, -0.25f, z), 1.15f, new Vector3(-15, 180, 0));
        Add("snake/basket", new Vector3(1.75f, -0.2f, 9.5f), 0.72f, new Vector3(0, 160, 0));
        foreach (var (model, place, size) in Foods)
            Add($"foods/{model}", place, size, new Vector3(-20, 180, 0));
        return picnic;

        Node Add(string model, Vector3 place, float size, Vector3 angles = default)
        {
            var node = picnic.Add(content.Load<Model>($"models/{model}").Build(model));
            (node.Position, node.Scale, node.Angles) = (place, new Vector3(size), angles);
            return node;
        }
    }
}
