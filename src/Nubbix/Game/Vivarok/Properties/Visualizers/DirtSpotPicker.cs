using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Tracks which attachment points on the pet's face (KeyPointType) have dirt, and picks a free one for new dirt.</summary>
public sealed class DirtSpotPicker(Random random)
{
    private static readonly KeyPointType[] AllowedKeyPointsTypes =
    [
        KeyPointType.ForeheadLeft, KeyPointType.ForeheadRight, KeyPointType.CheekLeft, KeyPointType.CheekRight, KeyPointType.ChinLeft, KeyPointType.ChinRight,
    ];

    public static int AllowedDirtSpotsCount => AllowedKeyPointsTypes.Length;

    /// <summary>Maps each piece of dirt on the pet to its attachment point. Code that removes dirt must also remove its entry.</summary>
    public Dictionary<Dirt, KeyPointType> DirtDictionary { get; } = [];

    public KeyPointType SelectRandomSpotName()
    {
        var free = AllowedKeyPointsTypes.Except(DirtDictionary.Values).ToArray();
        return free.Length > 0 ? free[random.Next(free.Length)] : throw new InvalidOperationException("Cannot choose free transform!");
    }
}

/// <summary>Creates random dirt, preferring a type that isn't on the pet yet.</summary>
public sealed class DirtSpawner(IReadOnlyList<Func<Node>> templates, DirtSpotPicker spots, Random random)
{
    public Dirt CreateDirtInstance()
    {
        var made = templates.Select(template => template().Get<Dirt>()!).ToArray();
        var fresh = made.Where(dirt => spots.DirtDictionary.Keys.All(known => known.DirtType != dirt.DirtType)).ToArray();
        var choice = fresh.Length > 0 ? fresh : made;
        return choice[random.Next(choice.Length)];
    }
}
