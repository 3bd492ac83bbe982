namespace Nubbix.Utils;

/// <summary>Draws that several features share.</summary>
public static class RandomTools
{
    /// <summary>The elements at so many different places, in the order drawn. They move to the collection's front.</summary>
    public static T[] GenerateUniqueInArray<T>(this Random random, T[] collection, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(amount, collection.Length);
        for (var i = 0; i < amount; i++)
        {
            var drawn = random.Next(i, collection.Length);
            (collection[i], collection[drawn]) = (collection[drawn], collection[i]);
        }
        return collection[..amount];
    }

    /// <summary>One key; its share of the draws is its weight's share of the total.</summary>
    public static T GetRandomFromArrayWithWeight<T>(this Random random, IReadOnlyDictionary<T, float> weights)
    {
        var total = weights.Values.Where(weight => weight > 0).Sum();
        if (!(total > 0))
            throw new ArgumentException("The weights must add up to more than 0", nameof(weights));

        var draw = random.NextSingle() * total;
        var last = default(T)!;
        foreach (var (key, weight) in weights)
        {
            if (!(weight > 0))
                continue;
            last = key;
            draw -= weight;
            if (draw < 0)
                break;
        }
        return last;
    }

    /// <summary>A number between two others.</summary>
    public static float Range(this Random random, float min, float max) => min + random.NextSingle() * (max - min);
}
