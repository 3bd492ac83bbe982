using System.Numerics;
using SkiaSharp;

namespace Workshop.Preview;

/// <summary>The pet under fingers that pull it every way, each marked with a ring, and then a cheek that swings back.</summary>
internal static class PullSheet
{
    private const int Columns = 5, Gap = 4, SecondFinger = 1;

    /// <summary>The part of the screen that has the pet and the room to pull it.</summary>
    private static readonly SKRectI View = new(20, 400, 700, 1070);

    private static readonly Vector2 Cheek = new(545, 478), Belly = new(360, 350), Mouth = new(360, 445);

    private const string BothCheeks = "both cheeks";

    private static readonly (string Name, Vector2 From, Vector2 Way)[] Pulls =
    [
        ("pinch", new(450, 390), new(22, 0)),
        ("cheek out", Cheek, new(120, 24)),
        (BothCheeks, Cheek, new(140, 10)),
        ("cheek in", new(500, 440), new(-170, 0)),
        ("belly up", Belly, new(0, 170)),
        ("mouth up", Mouth, new(0, 160)),
        ("mouth down", Mouth, new(0, -120)),
        ("eye out", new(430, 555), new(150, 56)),
        ("eye poked", new(430, 555), new(0, 0)),
        ("feeler up", new(470, 712), new(68, 130)),
        ("foot aside", new(470, 285), new(148, 60)),
        ("hand up", new(574, 380), new(60, 170)),
        ("forehead down", new(360, 620), new(0, -200)),
        ("forehead up", new(360, 620), new(0, 170)),
        ("a mere touch", Belly, new(0, 0)),
        ("a long way", Cheek, new(100, -300)),
    ];

    private static readonly double[] Moments = [0.05, 0.1, 0.15, 0.2, 0.3, 0.45, 0.7];

    public static void Save(string file, string[] names)
    {
        var pulls = Pulls.Where(pull => names.Length == 0 || names.Any(pull.Name.Contains)).ToArray();
        var photos = pulls.Length + Moments.Length;
        using var poster = new Poster(Columns * (View.Width + Gap), (photos + Columns - 1) / Columns * (View.Height + Gap));
        using var ring = new SKPaint { Color = SKColors.Crimson, IsStroke = true, StrokeWidth = 3, IsAntialias = true };
        using var home = new HomeStudio();
        home.Do("Mood=0.7", "Satiety=1", "Energy=1", "Cleaning=1", "Washing=1");
        home.Run(4);
        home.HideInterface();

        var (input, count) = (home.Host.Game.Input, 0);
        foreach (var (name, from, way) in pulls)
        {
            Hold(from, way, name == BothCheeks);
            Photograph(name, from, way);
            LetGo(from + way);
            Live(2.5);
        }

        Hold(Cheek, new(120, 24));
        LetGo(Cheek + new Vector2(120, 24));
        var passed = 0.0;
        foreach (var moment in Moments)
        {
            Live(moment - passed);
            passed = moment;
            Photograph($"{moment} s after letting go", default, default);
        }
        poster.Save(file);

        void Hold(Vector2 from, Vector2 way, bool isMirrored = false)
        {
            home.Do("Energy=1");
            input.Down(Input.Mouse, from);
            if (isMirrored)
                input.Down(SecondFinger, Mirrored(from));
            for (var i = 0; i <= 12; i++)
            {
                input.Move(Input.Mouse, from + way * i / 12);
                input.Move(SecondFinger, Mirrored(from + way * i / 12));
                Live(1 / 60.0);
            }
            Live(0.4);
        }

        void LetGo(Vector2 finger)
        {
            input.Up(Input.Mouse, finger);
            input.Up(SecondFinger, Mirrored(finger));
        }

        // without a picture for each frame
        void Live(double seconds)
        {
            for (; seconds > 1e-6; seconds -= 1 / 60.0)
            {
                home.Host.Game.Step((float)Math.Min(seconds, 1 / 60.0));
                home.Host.Game.EndFrame();
            }
        }

        void Photograph(string name, Vector2 from, Vector2 way)
        {
            home.Host.Step(0.0001f);
            var (left, top) = (count % Columns * (View.Width + Gap), count / Columns * (View.Height + Gap));
            count++;
            poster.Canvas.Save();
            poster.Canvas.ClipRect(SKRect.Create(left, top, View.Width, View.Height));
            poster.Canvas.Translate(left - View.Left, top - View.Top);
            poster.Add(home.Host.TakePhoto(), 0, 0);
            if (from != default)
            {
                var finger = from + way;
                poster.Canvas.DrawLine(from.X, Camera.Screen.Y - from.Y, finger.X, Camera.Screen.Y - finger.Y, ring);
                poster.Canvas.DrawCircle(finger.X, Camera.Screen.Y - finger.Y, 10, ring);
            }
            poster.Canvas.Restore();
            poster.Write(name, left, top + 30);
        }
    }

    private static Vector2 Mirrored(Vector2 point) => point with { X = Camera.Screen.X - point.X };
}
