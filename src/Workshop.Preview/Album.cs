using System.Text;
using System.Text.RegularExpressions;
using Engine.Desktop;
using Nubbix.Game.Services.MiniGames;
using Nubbix.UI;
using Nubbix.UI.CrossPromo;
using Nubbix.UI.Customization;
using Nubbix.UI.Vivarok;
using SkiaSharp;

namespace Workshop.Preview;

/// <summary>Writes docs/places.md: a screenshot of every screen and mini game, captioned with the summary comment of its class.</summary>
internal static class Album
{
    private const string Page = "places.md", Pictures = "places";
    private const int Columns = 4;

    private static readonly SKImageInfo Size = new(360, 640);

    private static readonly (string Heading, string[] Navigators)[] Chapters =
    [
        ("With the pet", [NavigatorId.Vivarok]),
        ("Other places", [NavigatorId.RootScreens]),
        ("Offers", [NavigatorId.RootOffers]),
        ("Messages and questions", [NavigatorId.RootGameNotifications, NavigatorId.RootModals, NavigatorId.RootAlerts, NavigatorId.RootAdverts, NavigatorId.RootLoader]),
    ];

    /// <summary>Screens to skip: VivarokScreen, which already shows in every care screen's screenshot, and the cross-promotion screens, which are empty by default.</summary>
    private static readonly string[] WithoutPicture = [nameof(VivarokScreen), nameof(CrossPromoScreen), nameof(CrossPromoModal)];

    /// <summary>Setup commands for screens that need a certain pet state to show their purpose.</summary>
    private static readonly Dictionary<string, string[]> Commands = new()
    {
        [nameof(EnergyScreen)] = ["sleep"],
        [nameof(CustomizationChestsSliderScreen)] = ["pastrycook_chest"],
        [nameof(SquishingScreen)] = ["pull"],
        [nameof(CleaningScreen)] = ["Cleaning=0.2"],
        [nameof(CustomizationScreen)] = ["traveller_chest"],
    };

    /// <summary>Input that plays each mini game up to an interesting moment, in the format of <see cref="Stroke"/>.</summary>
    private static readonly Dictionary<MiniGameType, string> Plays = new()
    {
        [MiniGameType.MusicAndDance] = "1 1.5@270,655 0.4",
        [MiniGameType.StairMaster] = "1 1 0.6 0.6 0.6 0.6 0.6",
        [MiniGameType.Plank] = "1 0.5 0.6 2 0.5 0.6 2",
        [MiniGameType.StuffNinja] = "1 3.4@200,800,520,900 0.3@200,800,520,700 0.3",
        [MiniGameType.BubbleSmile] = "1 1 0.6 0.6 0.6 0.6 0.6",
        [MiniGameType.Snake] = "1 2@360,900 2@200,600 2@500,800 2@360,400 2@200,900 1",
    };

    /// <summary>Retakes the named screenshots, or all if no names are given, and rewrites the page.</summary>
    public static void Save(string folder, string[] names)
    {
        Directory.CreateDirectory(Path.Combine(folder, Pictures));
        var page = new StringBuilder("# All places\n\nEvery screen and mini game, with the summary comment of its class. `dotnet run --project src/Workshop.Preview -- album docs` regenerates this page.\n");
        foreach (var (heading, places) in Places())
        {
            foreach (var place in places.Where(place => names.Length == 0 || names.Contains(place)))
                Save(Take(place), Path.Combine(folder, PictureOf(place)));

            page.Append($"\n## {heading}\n\n<table>\n");
            foreach (var row in places.Chunk(Columns))
                page.Append($"<tr>\n{string.Concat(row.Select(Cell))}</tr>\n");
            page.Append("</table>\n");
        }
        File.WriteAllText(Path.Combine(folder, Page), page.ToString());
    }

    private static List<(string Heading, string[] Places)> Places()
    {
        using var home = new HomeStudio(hasTabs: true);
        var screens = ScreenOpener.All(home.Home).Where(screen => !WithoutPicture.Contains(screen.Name)).DistinctBy(screen => screen.Name).ToArray();
        List<(string, string[])> chapters = [.. Chapters.Select(chapter => (chapter.Heading, screens.Where(screen => chapter.Navigators.Contains(screen.Navigator)).Select(screen => screen.Name).ToArray()))];
        chapters.Insert(2, ("Mini games", [.. MiniGameConfigsSet.All.AllConfigs.Select(game => $"{game.Id}")]));
        return chapters;
    }

    private static Photo Take(string place) =>
        Enum.TryParse<MiniGameType>(place, out var game) ? PlayFilm.Take(place, Plays[game].Split(' ')).Last() : ScreenPhoto.Take(place, Commands.GetValueOrDefault(place, []));

    private static string Cell(string place) =>
        $"<td width=\"{100 / Columns}%\" valign=\"top\"><img src=\"{PictureOf(place)}\"><br><b>{place}</b><br>{SummaryOf(place.Split('/')[0])}</td>\n";

    private static string PictureOf(string place) => $"{Pictures}/{place.Replace('/', '-')}.jpg";

    /// <summary>Reads the summary comment of a screen's class or a mini game's scene class from the source code.</summary>
    private static string SummaryOf(string name)
    {
        var sources = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "src", "Nubbix");
        var summary = Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories)
            .Select(file => Regex.Match(File.ReadAllText(file), $@"<summary>((?:(?!<summary>).)*)</summary>\s*public (?:sealed )?class {name}(Scene)?\b", RegexOptions.Singleline))
            .First(match => match.Success).Groups[1].Value;
        return Regex.Replace(summary, @"\s*///\s*", " ").Trim();
    }

    private static void Save(Photo photo, string file)
    {
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888), photo.Pixels);
        using var small = new SKBitmap(Size);
        picture.ScalePixels(small.PeekPixels(), new SKSamplingOptions(SKCubicResampler.Mitchell));
        using var stream = File.Create(file);
        small.Encode(stream, SKEncodedImageFormat.Jpeg, 85);
    }
}
