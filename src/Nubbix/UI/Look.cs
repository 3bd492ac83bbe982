/*
 * Holds colours shared by UI elements and builds the standard panel surface from two of them. The
 * colours are parsed once and read-only, so a change here reaches the elements that use them.
 */
namespace Nubbix.UI;

/// <summary>The UI colour palette and the standard panel surface.</summary>
public static class Look
{
    public static readonly Color Panel = Color.Hex("FFFCFA");
    public static readonly Color PanelLip = Color.Hex("E2DAF2");
    public static readonly Color Ink = Color.Hex("4A3A6E");
    public static readonly Color Track = Color.Hex("EAE4F2");
    public static readonly Color Off = Color.Hex("C9C3D6");
    public static readonly Color Wall = Color.Hex("F4E4DA");

    public static readonly Color Mood = Color.Hex("FFB03A");
    public static readonly Color Food = Color.Hex("FF7062");
    public static readonly Color Water = Color.Hex("46BEF0");
    public static readonly Color Energy = Color.Hex("82CD5A");
    public static readonly Color Alarm = Color.Hex("E5345C");
    public static readonly Color Level = Color.Hex("9678F5");

    /// <summary>
    /// Creates a new surface on each call, so panels with different radii or lips don't share one.
    /// </summary>
    public static Surface Sheet(float radius, float lip = 6) => new() { Color = Panel, Lip = PanelLip, Radius = radius, LipHeight = lip, HasShine = false };
}
