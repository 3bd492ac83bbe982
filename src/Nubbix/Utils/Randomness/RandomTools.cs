namespace Nubbix.Utils;

/// <summary>Shared helpers for random selection.</summary>
public static class RandomTools
{
    /// <summary>Picks elements at random without replacement. The array is reordered so that the picked elements come first.</summary>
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

    /// <summary>Picks a dictionary key at random, with a probability proportional to its value.</summary>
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

    /// <summary>Returns a uniform random number between min and max.</summary>
    public static float Range(this Random random, float min, float max) => min + random.NextSingle() * (max - min);
}
