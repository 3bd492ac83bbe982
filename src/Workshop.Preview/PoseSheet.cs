using Engine.Desktop;
using SkiaSharp;

namespace Workshop.Preview;

/// <summary>A contact sheet of the pet's moods and reactions in the game. It has no captions, to test whether a viewer can recognise each one.</summary>
internal static class PoseSheet
{
    private const int Columns = 5, Gap = 8;

    /// <summary>The screen area that contains the pet, in pixels from the top left.</summary>
    private static readonly SKRectI View = new(20, 410, 700, 1030);

    private static readonly string[] Content = ["Mood=0.7", "Satiety=1", "Energy=1", "Cleaning=1", "Washing=1"];

    /// <summary>Setup commands for each picture, and the seconds to wait after them.</summary>
    private static readonly (double Seconds, string[] Commands)[] Poses =
    [
        (3.4, ["Cake"]),
        (3.2, ["Mood=0"]),
        (0.7, ["Refuses"]),
        (3, ["Cleaning=0", "Washing=0"]),
        (3.2, ["Energy=0"]),
        (1.5, ["Yawning"]),
        (6, ["sleep"]),
        (2.4, ["Mood=1"]),
        (0.95, ["Hotdog"]),
        (3, ["Carrot"]),
        (2.2, ["Satiety=0"]),
        (3, ["Apple"]),
        (3.4, ["Pepper"]),
        (1.2, ["listen"]),
    ];

    /// <summary>Saves the poses with the given 1-based numbers, or all if none are given.</summary>
    public static void Save(string file, int[] numbers)
    {
        var shown = numbers.Length == 0 ? Poses : [.. numbers.Select(number => Poses[number - 1])];
        var columns = Math.Min(Columns, shown.Length);
        using var poster = new Poster(columns * (View.Width + Gap), (shown.Length + columns - 1) / columns * (View.Height + Gap));
        for (var i = 0; i < shown.Length; i++)
        {
            var (left, top) = (i % columns * (View.Width + Gap), i / columns * (View.Height + Gap));
            poster.Canvas.Save();
            poster.Canvas.ClipRect(SKRect.Create(left, top, View.Width, View.Height));
            poster.Add(Take(shown[i].Seconds, shown[i].Commands), left - View.Left, top - View.Top);
            poster.Canvas.Restore();
        }
        poster.Save(file);
    }

    private static Photo Take(double seconds, string[] commands)
    {
        using var home = new HomeStudio();
        home.Do(Content);
        home.Run(4);
        home.Do(commands);
        home.Run(seconds);
        home.HideInterface();
        home.Host.Step(0.01f);
        return home.Host.TakePhoto();
    }
}
