using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Pictures for a new day (a clock and a calendar), and the present that slides in from the side of the screen.</summary>
public static class Days
{
    public static IEnumerable<PictureRecipe> All =>
    [
        new("days/clock", new Photo(Clock, 360) { Turn = new(0, 14, -7), Margin = 0.02f }.Take),
        new("days/calendar", new Photo(Calendar, 360) { Turn = new(0, -14, 7), Margin = 0.02f }.Take),
        new("days/present", new Photo(() => Presents.Awake(0x2FC4A8, 0x52DBBF), 240) { Turn = new(-6, -22, -9), Margin = 0.02f }.Take),
    ];

    /// <summary>An alarm clock without hands; the game draws and animates them.</summary>
    private static Model Clock()
    {
        var (gold, brass) = (Colour(0xFFC02B), Colour(0xD98A12));
        return new Model(new Part("Clock",
        [
            new Lump(Disc(default, 0.98f, 0.32f, 0.14f, gold).Turn(x: 90), 0.06f),
            new Lump(Disc(At(0, 0.3f, 0), 0.78f, 0.07f, 0.05f, Colour(0xFFFCF4)).Turn(x: 90), 0.055f),
            new Lump(Ball(At(0.55f, 0.98f, 0), At(0.4f, 0.3f, 0.34f), gold).Turn(z: -6).Mirror(), 0.05f),
            new Lump(Capsule(At(0.55f, -0.75f, 0), At(0.78f, -1.08f, 0), 0.13f, brass).Mirror(), 0.045f),
            new Lump(Ball(At(0, 1.18f, 0), 0.14f, brass), 0.035f),
            .. Enumerable.Range(0, 4).Select(i => MathF.SinCos(i * MathF.PI / 2)).Select(angle => new Lump(Ball(At(angle.Sin * 0.62f, angle.Cos * 0.62f, 0.37f), At(0.055f, 0.055f, 0.03f), Violet), 0.02f)),
        ]) { Gloss = 0.8f }) { OcclusionReach = 0.4f };
    }

    /// <summary>A blank calendar; the game writes the day on it.</summary>
    private static Model Calendar() => new(new Part("Calendar",
    [
        new Lump(Block(default, At(0.98f, 0.98f, 0.2f), 0.18f, Coral), 0.06f),
        new Lump(Block(At(0, -0.2f, 0.14f), At(0.82f, 0.66f, 0.12f), 0.1f, Colour(0xFFFCF4)), 0.055f),
        .. new[] { -0.5f, 0, 0.5f }.Select(x => new Lump(Capsule(At(x, 0.78f, 0.2f), At(x, 1.14f, 0.1f), 0.085f, White), 0.035f)),
    ]) { Gloss = 0.5f }) { OcclusionReach = 0.4f };
}
