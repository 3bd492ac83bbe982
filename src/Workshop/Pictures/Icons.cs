using Workshop.Pictures.Kit;
using static Workshop.Pictures.Kit.Cutter;

namespace Workshop.Pictures;

/// <summary>White icons that the game tints.</summary>
public static class Icons
{
    public static IEnumerable<PictureRecipe> All =>
    [
        .. Needs,
        .. Navigation,
        .. Switches,
        .. Signs,
        .. Clothes,
    ];

    private static IEnumerable<PictureRecipe> Needs =>
    [
        Icon("mood", Oval(48, 48, 39),
            Oval(35, 39, 5, 7.5f).Hole(), Oval(61, 39, 5, 7.5f).Hole(),
            Area("M27 54H69C68 70 58 77 48 77S28 70 27 54Z").Hole(),
            Area("M43 50H54V60C54 62 53 63 51 63H46C44 63 43 62 43 60Z", 2)),
        Icon("food", Area("M11 46C11 26 28 15 48 15S85 26 85 46Z"),
            Stroke(9, "M15 57 23 55 31 59 40 55 48 59 56 55 65 59 73 55 81 57", 8),
            Area("M13 67H83V69C83 77 76 82 69 82H27C20 82 13 77 13 69Z")),
        Icon("water", Area("M48 11C58 29 72 42 72 59A24 24 0 0 1 24 59C24 42 38 29 48 11Z", 0, blunt: 7),
            Stroke(6, "M34 60C35 67 39 71 45 73").Hole()),
        Icon("energy", Area("M60 4 16 55H42L34 92 80 39H53Z", 8)),
    ];

    private static IEnumerable<PictureRecipe> Navigation =>
    [
        Icon("menu", Stroke(14, "M20 24H76M20 48H76M20 72H76")),
        Icon("close", Stroke(17, "M24 24 72 72M72 24 24 72")),
        Icon("left", ArrowLeft),
        Icon("right", [.. ArrowLeft.Select(c => c.Place(turn: 180))]),
        Icon("unfold", Stroke(17, "M18 34 48 62 78 34", 3)),
        Icon("play", Area("M26 48V85L84 48 26 11Z", 14)),
        Icon("skip", Area("M8 48V79L47 48 8 17Z", 9), Area("M48 48V79L89 48 48 17Z", 9)),
        Icon("plus", Stroke(18, "M48 20V76M20 48H76")),
        Icon("erase", Area("M34 16H88V80H34L6 48Z", 9), Stroke(9, "M47 36 71 60M71 36 47 60").Hole()),
        Icon("check", Stroke(18, "M17 51 39 72 79 26", 3)),
    ];

    private static IEnumerable<PictureRecipe> Switches =>
    [
        Icon("sound-on", Speaker, Stroke(9, "M62 35C69 42 69 54 62 61"), Stroke(9, "M74 23C88 37 88 59 74 73")),
        Icon("sound-off", Speaker, Stroke(10, "M64 38 84 58M84 38 64 58")),
        Icon("music-on", Note),
        Icon("music-off", [.. Note, .. Crossed]),
        Icon("microphone-on", Microphone),
        Icon("microphone-off", [.. Microphone, .. Crossed]),
        Icon("camera-on", Camera),
        Icon("camera-off", [.. Camera, .. Crossed]),
        Icon("bell-on", Bell),
        Icon("bell-off", [.. Bell, .. Crossed]),
    ];

    private static IEnumerable<PictureRecipe> Signs =>
    [
        Icon("star", Star),
        Icon("heart", Heart),
        Icon("person", Oval(48, 30, 20), Area("M10 86C10 64 27 56 48 56S86 64 86 86Z", 7)),
        Icon("restore", Stroke(12, "M27 27A31 31 0 1 1 17 49"), Area("M12 12V43H43Z", 7)),
        Icon("save", Stroke(14, "M48 12V46"), Area("M22 38H74L48 66Z", 8), Stroke(12, "M14 62V82H82V62", 3)),
        Icon("folder", Area("M9 20H38L46 31H87V80H9Z", 9), Stroke(6, "M16 44H80").Hole()),
        Icon("lock", Area("M20 42H76C81 42 84 45 84 50V78C84 84 81 87 75 87H21C15 87 12 84 12 78V50C12 45 15 42 20 42Z", 8),
            Stroke(11, "M29 46V33A19 19 0 0 1 67 33V46", 0), Oval(48, 60, 7).Hole(), Stroke(7, "M48 62V73").Hole()),
        Icon("clock", Oval(48, 48, 40), Oval(48, 48, 28).Hole(), Stroke(9, "M48 32V50L59 57", 2)),
        Icon("tasks", Stroke(12, "M12 29 21 38 36 19M12 65 21 74 36 55", 3), Stroke(14, "M54 29H82M54 65H82")),
        Icon("bubble-tail", Area("M14 6C20 40 16 66 8 88C44 80 72 48 80 6Z", 0, blunt: 4)),
        Icon("egg", Egg, Stroke(6, "M8 52 22 60 35 50 48 60 61 50 74 60 88 52", 6).Hole()),
    ];

    /// <summary>Icons for the wardrobe categories.</summary>
    private static IEnumerable<PictureRecipe> Clothes =>
    [
        Icon("eyes", Area("M4 48C20 22 34 16 48 16S76 22 92 48C76 74 62 80 48 80S20 74 4 48Z", 6),
            Oval(48, 48, 22).Hole(), Oval(48, 48, 14), Oval(54, 42, 5).Hole()),
        Icon("brows", Stroke(16, "M9 38C15 24 28 21 38 28", 3), Stroke(16, "M58 28C68 21 81 24 87 38", 3), Oval(25, 64, 13, 16), Oval(71, 64, 13, 16)),
        Icon("nose", Oval(48, 50, 38, 29), Oval(36, 50, 6.5f, 10).Hole(), Oval(60, 50, 6.5f, 10).Hole()),
        Icon("teeth", Area("M48 19C60 8 84 12 82 38C81 54 75 60 72 77C70 89 60 89 58 77L54 62C52 55 44 55 42 62L38 77C36 89 26 89 24 77C21 60 15 54 14 38C12 12 36 8 48 19Z", 4)),
        Icon("bow", Area("M48 48L10 22V74Z", 16), Area("M48 48L86 22V74Z", 16), Oval(48, 48, 15).Hole(), Oval(48, 48, 11)),
        Icon("hat", Area("M22 62C22 24 32 16 48 16S74 24 74 62Z", 8), Stroke(15, "M12 70H84")),
        Icon("palette", Area("M48 10C72 10 88 26 88 46C88 62 76 66 66 64C58 62 52 68 56 76C60 84 54 88 46 86C24 84 8 68 8 48C8 26 26 10 48 10Z", 4),
            Oval(32, 34, 8).Hole(), Oval(56, 26, 7).Hole(), Oval(26, 56, 7).Hole(), Oval(72, 42, 6).Hole()),
    ];

    internal static Cutter Moon => Area("M57 14A36 36 0 1 0 83 62A32 32 0 0 1 57 14Z", 0, blunt: 8);
    internal static Cutter Bulb => Area("M48 8A30 30 0 0 1 78 38C78 50 70 56 66 66H30C26 56 18 50 18 38A30 30 0 0 1 48 8Z");
    internal static Cutter Egg => Area("M48 6C66 6 81 36 81 56A33 33 0 0 1 15 56C15 36 30 6 48 6Z", 6);
    internal static Cutter Star => Cutter.Star(48, 51, 5, 46, 24, 13);
    internal static Cutter Heart => Area("M48 82C29 67 12 53 12 34A18.5 18.5 0 0 1 48 29A18.5 18.5 0 0 1 84 34C84 53 67 67 48 82Z", 0, blunt: 9);

    private static Cutter[] ArrowLeft => [Area("M52 48V87L6 48 52 9Z", 13), Stroke(29, "M46 48H75")];
    private static Cutter Speaker => Area("M8 35H26L50 15V81L26 61H8Z", 8);

    private static Cutter[] Bell => [Area("M48 8C67 8 73 24 73 42C73 57 79 62 86 71H10C17 62 23 57 23 42C23 24 29 8 48 8Z", 7), Area("M34 77H62C62 86 56 90 48 90S34 86 34 77Z", 3)];
    private static Cutter[] Camera => [Area("M8 30H27L34 18H62L69 30H88V78H8Z", 9), Oval(48, 52, 19).Hole(), Oval(48, 52, 11)];
    private static Cutter[] Crossed => [Stroke(18, "M13 15 83 85").Hole(), Stroke(9, "M16 12 84 82")];
    private static Cutter[] Microphone => [Stroke(31, "M48 24V43"), Stroke(8, "M21 42A27 27 0 0 0 75 42"), Stroke(8, "M48 70V86M32 86H64")];
    private static Cutter[] Note => [Oval(25, 73, 15, 12).Place(turn: -14), Oval(70, 64, 15, 12).Place(turn: -14), Stroke(9, "M37 70V24L81 15V62", 2), Stroke(13, "M39 28 79 20")];

    private static PictureRecipe Icon(string name, params IReadOnlyList<Cutter> cutters) => new($"icons/{name}", () =>
    {
        using var tray = new Tray();
        return tray.LayMask(cutters).Finish();
    });
}
