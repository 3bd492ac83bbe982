using Engine.Desktop;
using SkiaSharp;

namespace Workshop.Preview;

/// <summary>What the pet feels and does, as the game shows it, without a word: whoever sees the sheet should be able to say what each picture means.</summary>
internal static class PoseSheet
{
    private const int Columns = 5, Gap = 8;

    /// <summary>The part of the screen that has the pet and nothing of the interface.</summary>
    private static readonly SKRectI View = new(20, 410, 700, 1030);

    private static readonly string[] Content = ["Mood=0.7", "Satiety=1", "Energy=1", "Cleaning=1", "Washing=1"];

    /// <summary>How long after what.</summary>
    private static readonly (double Seconds, string[] Deeds)[] Poses =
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

    /// <summary>All of them, or those with these numbers, counted from 1.</summary>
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
            poster.Add(Take(shown[i].Seconds, shown[i].Deeds), left - View.Left, top - View.Top);
            poster.Canvas.Restore();
        }
        poster.Save(file);
    }

    private static Photo Take(double seconds, string[] deeds)
    {
        using var home = new HomeStudio();
        home.Do(Content);
        home.Run(4);
        home.Do(deeds);
        home.Run(seconds);
        home.HideInterface();
        home.Host.Step(0.01f);
        return home.Host.TakePhoto();
    }
}
