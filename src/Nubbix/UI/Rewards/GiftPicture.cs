using System.Numerics;

namespace Nubbix.UI.Rewards;

/// <summary>The picture on a reward card: one item, or a pile of up to three items, of different kinds where possible.</summary>
public static class GiftPicture
{
    private static readonly (Vector2 Place, float Size, float Lean)[] Pair = [(new(-76, 34), 0.76f, 8), (new(76, -30), 0.76f, -8)];
    private static readonly (Vector2 Place, float Size, float Lean)[] Pile = [(new(-86, 62), 0.62f, 10), (new(86, 54), 0.62f, -10), (new(0, -52), 0.72f, 0)];

    public static RectNode Of(string picture) => new("Picture", new Image { Picture = picture, KeepsAspect = true });

    /// <summary>A small pile for an offer that gives items of random kinds.</summary>
    public static RectNode Mixed(float size, params IEnumerable<string> things)
    {
        var pile = Of(things.Select(thing => $"pictures/{thing}")).Sized(CollectableObject.GiftSize, CollectableObject.GiftSize);
        pile.Scale = new Vector3(size / CollectableObject.GiftSize);
        return new RectNode("Mixed", pile).Sized(size, size);
    }

    public static RectNode Of(IEnumerable<string> pictures)
    {
        var shown = pictures.GroupBy(picture => picture).SelectMany(same => same.Select((picture, index) => (picture, index)))
            .OrderBy(one => one.index).Take(Pile.Length).Select(one => one.picture).ToArray();
        if (shown is [var only])
            return Of(only);

        var pile = new RectNode("Picture");
        foreach (var (picture, (place, size, lean)) in shown.Zip(shown.Length == Pair.Length ? Pair : Pile))
        {
            var part = Of(picture).Stretch();
            (part.AnchoredPosition, part.Scale, part.Angles) = (place, new Vector3(size), new Vector3(0, 0, lean));
            pile.Add(part);
        }
        return pile;
    }
}
