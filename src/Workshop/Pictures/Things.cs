using SkiaSharp;
using Workshop.Clay;
using Workshop.Models.Ninja;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Pictures.Kit.Cutter;

namespace Workshop.Pictures;

/// <summary>Full-colour pictures of single objects: rendered from a model if there is one, otherwise layered from flat shapes.</summary>
public static class Things
{
    private const uint Honey = 0xFFB03A, Lemon = 0xFFD95E, Coral = 0xFF7062, Violet = 0x9678F5, Blue = 0x46BEF0, White = 0xFFFDF8, Ink = 0x4A3A6E;

    public static IEnumerable<PictureRecipe> All =>
    [
        new("things/hand", Hand),
        Model("tweezers", Bathing.Tweezers, new(0, 20, 28)),
        Model("sun-wand", Grilling.Sun, new(0, 0, -30)),
        Model("shower", Bathing.Cloud, new(0, 16, 0)),
        Model("donut", Donut.Recipes[0], new(0, 0, 20)),
        Model("burr", Burr.Whole, default),

        Thing("toothbrush", tray => tray.Lay(Coral, 12, Stroke(13, "M22 82 62 42", 2)).Lay(White, 10, Stroke(20, "M62 42 74 30", 2)).Lay(Blue, 8, Stroke(11, "M53 29 64 18", 2))),
        Thing("aid-kit", tray => tray.Lay(Violet, 8, Stroke(9, "M34 32V25C34 20 37 17 42 17H54C59 17 62 20 62 25V32", 0)).Lay(White, 16, Area("M48 30H10V82H86V30Z", 12)).Lay(Coral, 6, Stroke(13, "M48 43V69M35 56H61"))),
        Thing("star", tray => tray.Lay(Honey, 20, Icons.Star)),
        Thing("heart", tray => tray.Lay(0xFF5E7A, 24, Icons.Heart)),
        Thing("level", tray => tray.Lay(Lemon, 10, Star(48, 48, 8, 46, 37, 12)).Lay(Violet, 12, Oval(48, 48, 32)).Lay(White, 7, Star(48, 50, 5, 22, 12, 7))),
        Thing("moon", tray => tray.Lay(Lemon, 17, Icons.Moon).Lay(Honey, 5, Oval(30, 42, 6), Oval(41, 68, 7), Oval(24, 60, 3.5f))),
        Thing("sun", tray => tray.Lay(Honey, 9, Star(48, 48, 12, 46, 33, 8)).Lay(Lemon, 18, Oval(48, 48, 28))),
        Thing("light-on", tray => tray.Lay(Ink, 5, Stroke(9, "M42 87H54")).Lay(Violet, 8, Stroke(12, "M36 76H60")).Lay(Lemon, 20, Icons.Bulb).Lay(Honey, 3, Stroke(5, "M38 64 42 49 48 58 54 49 58 64", 4))),
        Thing("light-off", tray => tray.Lay(Ink, 5, Stroke(9, "M42 87H54")).Lay(Violet, 8, Stroke(12, "M36 76H60")).Lay(0xC9BFDD, 20, Icons.Bulb).Lay(0x9A8DBB, 3, Stroke(5, "M38 64 42 49 48 58 54 49 58 64", 4))),
        Thing("gear", tray => tray.Lay(0xA99BC9, 15, Star(48, 48, 8, 46, 33, 10)).Lay(White, 6, Oval(48, 48, 14))),
        Thing("clock", tray => tray.Lay(Coral, 7, Stroke(12, "M24 16 14 26M72 16 82 26")).Lay(Violet, 13, Oval(48, 50, 39)).Lay(White, 6, Oval(48, 50, 28)).Lay(Ink, 4, Stroke(7, "M48 34V51L59 57", 2)).Lay(Coral, 3, Oval(48, 51, 5))),
        Thing("sprout", tray => tray.Lay(0xE2F8BE, 10, Area("M48 50C24 51 11 38 9 15C33 14 47 27 48 50Z", 4), Area("M48 50C72 51 85 38 87 15C63 14 49 27 48 50Z", 4))
            .Lay(Coral, 12, Area("M48 58H22L30 90H66L74 58Z", 8)).Lay(0xFF9A8C, 9, Area("M48 50H14V66H82V50Z", 7))),
        Thing("gift", tray => tray.Lay(Coral, 11, Area("M48 42H14V79C14 85 17 89 23 89H73C79 89 82 85 82 79V42Z", 6)).Lay(Lemon, 5, Area("M48 42H40V90H56V42Z", 3))
            .Lay(Coral, 8, Area("M48 28H7V46H89V28Z", 6)).Lay(Lemon, 5, Area("M48 28H40V46H56V28Z", 3)).Lay(Lemon, 5, Stroke(9, "M48 27C34 27 25 21 29 12S46 11 48 27C50 11 63 3 67 12S62 27 48 27Z", 0))),
        Thing("film-camera", tray => tray.Lay(Ink, 9, Area("M62 50 88 34V78L62 64Z", 6)).Lay(Lemon, 13, Area("M10 40H66V84H10Z", 12)).Lay(Coral, 12, Oval(25, 25, 16)).Lay(Coral, 10, Oval(54, 27, 13)).Lay(White, 6, Oval(38, 62, 15)).Lay(Ink, 5, Oval(38, 62, 8))),
        Thing("tasks", tray => tray.Lay(Coral, 12, Area("M48 15H13V90H83V15Z", 10)).Lay(White, 5, Area("M48 25H23V81H73V25Z", 5)).Lay(Violet, 8, Stroke(14, "M36 15H60"))
            .Lay(0x82CD5A, 4, Stroke(8, "M31 43 36 48 45 37M31 64 36 69 45 58", 2)).Lay(0xC3B4F2, 3, Stroke(7, "M55 43H65M55 64H65"))),
        Thing("eight", tray => tray.Lay(White, 3, Stroke(6, "M48 48C60 22 90 22 90 48S60 74 48 48S6 22 6 48S36 74 48 48", 0))),
        Thing("lock", tray => tray.Lay(0xB9AECF, 7, Stroke(12, "M29 48V33A19 19 0 0 1 67 33V48", 0)).Lay(Honey, 13, Area("M48 42H12V88H84V42Z", 10)).Lay(Ink, 3, Oval(48, 60, 7), Stroke(7, "M48 62V73"))),
    ];

    /// <summary>A glove with a thin rim, without which it couldn't be seen on white things.</summary>
    private static SKImage Hand()
    {
        const float width = 2.7f;
        using var glove = new Photo(Workshop.Models.Props.Things.Hand.Build, 192) { Turn = new(-22, 0, -24), Margin = 0.03f }.Take();
        using var violet = SKColorFilter.CreateBlendMode(new SKColor(0xFF7566B0), SKBlendMode.SrcIn);
        using var rim = new SKPaint { ColorFilter = violet };
        return Picture.Paint(192, 192, canvas =>
        {
            for (var turn = 0f; turn < MathF.Tau; turn += 0.3f)
                canvas.DrawImage(glove, width * MathF.Cos(turn), width * MathF.Sin(turn), new SKSamplingOptions(SKFilterMode.Linear), rim);
            canvas.DrawImage(glove, 0, 0, SKSamplingOptions.Default);
        });
    }

    private static PictureRecipe Thing(string name, Func<Tray, Tray> lay) => new($"things/{name}", () =>
    {
        using var tray = new Tray();
        return lay(tray).Finish();
    });

    private static PictureRecipe Model(string name, ModelRecipe model, System.Numerics.Vector3 turn) =>
        new($"things/{name}", new Photo(model.Build, 192) { Turn = turn, Margin = 0.03f }.Take);
}
