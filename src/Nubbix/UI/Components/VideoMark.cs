using System.Numerics;

namespace Nubbix.UI;

/// <summary>A corner badge for buttons that start a rewarded video.</summary>
public static class VideoMark
{
    public static RectNode Template() =>
        new("Video", new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 3, Radius = 21, IsTouchable = false }, Icon.Template("play", Look.Mood, 26))
            { Anchor = Vector2.One, AnchoredPosition = new Vector2(-8, -6), SizeDelta = new Vector2(42) };
}
