namespace Nubbix.UI.Presents;

/// <summary>A tag on a present with a video icon and, optionally, the number of items.</summary>
internal static class VideoTag
{
    public static RectNode Template(Label? count = null)
    {
        var tag = new RectNode("Video", new Surface { Color = Look.Mood, Radius = 20, LipHeight = 4 }, Icon.Template("play", Color.White, 24).In(count is null ? 0 : -16, 2));
        if (count is not null)
            tag.Add(new RectNode("Count", count).Sized(34, 36).In(17, 2));
        return tag;
    }
}
