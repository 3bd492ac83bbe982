namespace Nubbix.UI.Presents;

/// <summary>Hangs on a present: it costs a video, and so many things are in it.</summary>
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
