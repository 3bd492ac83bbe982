namespace Engine;

/// <summary>Raycasts against all colliders of a world. To test specific colliders in your own order, call Cast on each.</summary>
public static class Hits
{
    /// <summary>Returns the nearest hit on a layer, or null.</summary>
    public static Hit? Hit(this World world, Ray ray, string layer)
    {
        Hit nearest = default;
        return world.HitAll(ray, layer, new Span<Hit>(ref nearest)) > 0 ? nearest : null;
    }

    /// <summary>Writes the hits on a layer to the buffer, nearest first, and returns their count. If the buffer is too small, the farthest are dropped.</summary>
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
