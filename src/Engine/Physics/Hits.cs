namespace Engine;

/// <summary>What a ray meets in a world. To ask certain things in an order of your own, cast at each of them.</summary>
public static class Hits
{
    /// <summary>The nearest thing of a layer.</summary>
    public static Hit? Hit(this World world, Ray ray, string layer)
    {
        Hit nearest = default;
        return world.HitAll(ray, layer, new Span<Hit>(ref nearest)) > 0 ? nearest : null;
    }

    /// <summary>Everything of a layer along the ray, nearest first, into the caller's own buffer. What doesn't fit is the farthest. Returns how many there are.</summary>
    public static int HitAll(this World world, Ray ray, string layer, Span<Hit> hits)
    {
        var count = 0;
        foreach (var collider in world.All<Collider>())
        {
            if (collider.Layer != layer || collider.Cast(ray) is not { } hit)
                continue;
            var place = count;
            while (place > 0 && hits[place - 1].Distance > hit.Distance)
                place--;
            if (place == hits.Length)
                continue;
            count = Math.Min(count + 1, hits.Length);
            hits[place..(count - 1)].CopyTo(hits[(place + 1)..]);
            hits[place] = hit;
        }
        return count;
    }
}
