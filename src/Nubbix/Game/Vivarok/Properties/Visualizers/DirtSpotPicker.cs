using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Knows where on the pet there is dirt, and where there is room for more.</summary>
public sealed class DirtSpotPicker(Random random)
{
    private static readonly KeyPointType[] AllowedKeyPointsTypes =
    [
        KeyPointType.ForeheadLeft, KeyPointType.ForeheadRight, KeyPointType.CheekLeft, KeyPointType.CheekRight, KeyPointType.ChinLeft, KeyPointType.ChinRight,
    ];

    public static int AllowedDirtSpotsCount => AllowedKeyPointsTypes.Length;

    /// <summary>Whoever picks dirt off takes it out of here.</summary>
    public Dictionary<Dirt, KeyPointType> DirtDictionary { get; } = [];

    public KeyPointType SelectRandomSpotName()
    {
        var free = AllowedKeyPointsTypes.Except(DirtDictionary.Values).ToArray();
        return free.Length > 0 ? free[random.Next(free.Length)] : throw new InvalidOperationException("Cannot choose free transform!");
    }
}

/// <summary>Makes dirt of a kind that isn't on the pet yet, while there is one.</summary>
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
