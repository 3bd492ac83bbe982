namespace Nubbix.UI.Presents;

/// <summary>A tag on a present with a video icon and the number of items.</summary>
internal static class VideoTag
{
    public static RectNode Template(Label count) =>
        new("Video", new Surface { Color = Look.Mood, Radius = 20, LipHeight = 4 }, Icon.Template("play", Color.White, 24).In(-16, 2), new RectNode("Count", count).Sized(34, 36).In(17, 2));
}
