using System.Numerics;
using SkiaSharp;

namespace Workshop.Preview;

/// <summary>A contact sheet of the pet being dragged in many directions, with a ring at the pointer, followed by frames of a released cheek springing back.</summary>
internal sealed class PullSheet : IDisposable
{
    private const int Columns = 5, Gap = 4, SecondFinger = 1;
    private const double Frame = 1 / 60.0;

    /// <summary>The screen area that contains the pet even when it is fully stretched, in pixels from the top left.</summary>
    private static readonly SKRectI View = new(20, 400, 700, 1070);

    private static readonly Vector2 Cheek = new(545, 478), Belly = new(360, 350), Mouth = new(360, 445);

    private const string BothCheeks = "both cheeks";

    private static readonly (string Name, Vector2 From, Vector2 Offset)[] Pulls =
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
        ("a long offset", Cheek, new(100, -300)),
    ];

    private static readonly double[] Moments = [0.05, 0.1, 0.15, 0.2, 0.3, 0.45, 0.7];

    private readonly HomeStudio _home = new();
    private readonly SKPaint _ring = new() { Color = SKColors.Crimson, IsStroke = true, StrokeWidth = 3, IsAntialias = true };
    private readonly Poster _poster;
    private int _count;

    private PullSheet(int photos) => _poster = new Poster(Columns * (View.Width + Gap), (photos + Columns - 1) / Columns * (View.Height + Gap));

    private Input Input => _home.Host.Game.Input;

    public static void Save(string file, string[] names)
    {
        var pulls = Pulls.Where(pull => names.Length == 0 || names.Any(pull.Name.Contains)).ToArray();
        using var sheet = new PullSheet(pulls.Length + Moments.Length);
        sheet.Begin();
        foreach (var (name, from, offset) in pulls)
            sheet.ShowPull(name, from, offset);
        sheet.ShowRelease(Cheek, new(120, 24));
        sheet._poster.Save(file);
    }

    public void Dispose()
    {
        _poster.Dispose();
        _ring.Dispose();
        _home.Dispose();
    }

    private void Begin()
    {
        _home.Do("Mood=0.7", "Satiety=1", "Energy=1", "Cleaning=1", "Washing=1");
        _home.Run(4);
        _home.HideInterface();
    }

    private void ShowPull(string name, Vector2 from, Vector2 offset)
    {
        Hold(from, offset, isMirrored: name == BothCheeks);
        Photograph(name, (from, from + offset));
        LetGo(from + offset);
        Simulate(2.5);
    }

    private void ShowRelease(Vector2 from, Vector2 offset)
    {
        Hold(from, offset);
        LetGo(from + offset);
        var passed = 0.0;
        foreach (var moment in Moments)
        {
            Simulate(moment - passed);
            passed = moment;
            Photograph($"{moment} s after letting go");
        }
    }

    private void Hold(Vector2 from, Vector2 offset, bool isMirrored = false)
    {
        _home.Do("Energy=1");
        Input.Down(Input.Mouse, from);
        if (isMirrored)
            Input.Down(SecondFinger, Mirrored(from));
        for (var i = 0; i <= 12; i++)
        {
            Input.Move(Input.Mouse, from + offset * i / 12);
            Input.Move(SecondFinger, Mirrored(from + offset * i / 12));
            Simulate(Frame);
        }
        Simulate(0.4);
    }

    private void LetGo(Vector2 finger)
    {
        Input.Up(Input.Mouse, finger);
        Input.Up(SecondFinger, Mirrored(finger));
    }

    /// <summary>Advances the game without rendering.</summary>
    private void Simulate(double seconds)
    {
        for (; seconds > 1e-6; seconds -= Frame)
        {
            _home.Host.Game.Step((float)Math.Min(seconds, Frame));
            _home.Host.Game.EndFrame();
        }
    }

    private void Photograph(string name, (Vector2 From, Vector2 To)? finger = null)
    {
        _home.Host.Step(0.0001f);
        var (left, top) = (_count % Columns * (View.Width + Gap), _count / Columns * (View.Height + Gap));
        _count++;
        var canvas = _poster.Canvas;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(left, top, View.Width, View.Height));
        canvas.Translate(left - View.Left, top - View.Top);
        _poster.Add(_home.Host.TakePhoto(), 0, 0);
        if (finger is var (from, to))
        {
            canvas.DrawLine(from.X, Camera.Screen.Y - from.Y, to.X, Camera.Screen.Y - to.Y, _ring);
            canvas.DrawCircle(to.X, Camera.Screen.Y - to.Y, 10, _ring);
        }
        canvas.Restore();
        _poster.Write(name, left, top + 30);
    }

    private static Vector2 Mirrored(Vector2 point) => point with { X = Camera.Screen.X - point.X };
}
