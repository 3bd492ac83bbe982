using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>
/// A 2D shape to be rendered as flat clay: an SVG path on a canvas of 96 x 96 units, with y pointing down. The path is either stroked or filled, and its corners
/// are rounded.
/// </summary>
/// <param name="Path">SVG path data.</param>
/// <param name="Line">The stroke width. A filled shape grows by half of it, which blunts sharp tips between curves.</param>
/// <param name="Rounding">The radius of corners between straight lines.</param>
/// <param name="IsArea">Whether the inside is filled.</param>
public sealed record Cutter(string Path, float Line, float Rounding, bool IsArea = true)
{
    /// <summary>Whether this shape is a hole: it erases its area from the shapes drawn before it.</summary>
    public bool IsHole { get; init; }

    public SKMatrix Placement { get; init; } = SKMatrix.Identity;

    public static Cutter Area(string path, float rounding = 5, float blunt = 0) => new(path, blunt, rounding);
    public static Cutter Stroke(float line, string path, float rounding = 5) => new(path, line, rounding, IsArea: false);
    public static Cutter Oval(float x, float y, float radiusX, float radiusY) =>
        new(FormattableString.Invariant($"M{x - radiusX} {y}a{radiusX} {radiusY} 0 1 0 {2 * radiusX} 0a{radiusX} {radiusY} 0 1 0 {-2 * radiusX} 0Z"), 0, 0);
    public static Cutter Oval(float x, float y, float radius) => Oval(x, y, radius, radius);

    /// <summary>A star or cogwheel: a polygon whose corners lie on the outer and the inner radius in turn.</summary>
    public static Cutter Star(float x, float y, int tips, float outer, float inner, float rounding = 5)
    {
        var corners = Enumerable.Range(0, 2 * tips).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / tips);
            var radius = i % 2 == 0 ? outer : inner;
            return FormattableString.Invariant($"{x + radius * sin} {y - radius * cos}");
        });
        return new($"M{string.Join("L", corners)}Z", 0, rounding);
    }

    public Cutter Hole() => this with { IsHole = true };

    /// <summary>Scales and rotates (in degrees, clockwise) around the canvas centre, then moves.</summary>
    public Cutter Place(float x = 0, float y = 0, float turn = 0, float scale = 1) => this with
    {
        Placement = Placement.PostConcat(SKMatrix.CreateScale(scale, scale, 48, 48)).PostConcat(SKMatrix.CreateRotationDegrees(turn, 48, 48)).PostConcat(SKMatrix.CreateTranslation(x, y)),
    };

    public void Draw(SKCanvas canvas)
    {
        using var parsed = SKPath.ParseSvgPathData(Path) ?? throw new FormatException($"Invalid SVG path: {Path}");
        using var outline = IsArea ? StartBetweenCorners(parsed) : new SKPath(parsed);
        using var corners = Rounding > 0 ? SKPathEffect.CreateCorner(Rounding) : null;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            BlendMode = IsHole ? SKBlendMode.DstOut : SKBlendMode.SrcOver,
            Style = !IsArea ? SKPaintStyle.Stroke : Line > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = Line,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            PathEffect = corners,
        };
        canvas.Save();
        canvas.Concat(Placement);
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    /// <summary>Moves each outline's start to the middle of its first line, because Skia doesn't round a corner at the start point.</summary>
    private static SKPath StartBetweenCorners(SKPath path)
    {
        using var builder = new SKPathBuilder { FillType = path.FillType };
        using var pieces = path.CreateRawIterator();
        var points = new SKPoint[4];
        SKPoint? corner = null;
        var (start, end, isFirst) = (default(SKPoint), default(SKPoint), false);
        for (var verb = pieces.Next(points); verb != SKPathVerb.Done; verb = pieces.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    (start, corner, isFirst) = (points[0], null, true);
                    builder.MoveTo(start);
                    continue;
                case SKPathVerb.Line when isFirst:
                    (corner, start) = (start, new SKPoint((points[0].X + points[1].X) / 2, (points[0].Y + points[1].Y) / 2));
                    builder.MoveTo(start);
                    builder.LineTo(end = points[1]);
                    break;
                case SKPathVerb.Line:
                    builder.LineTo(end = points[1]);
                    break;
                case SKPathVerb.Quad:
                    builder.QuadTo(points[1], end = points[2]);
                    break;
                case SKPathVerb.Conic:
                    builder.ConicTo(points[1], end = points[2], pieces.ConicWeight());
                    break;
                case SKPathVerb.Cubic:
                    builder.CubicTo(points[1], points[2], end = points[3]);
                    break;
                case SKPathVerb.Close:
                    if (corner is { } last && last != end)
                        builder.LineTo(last);
                    builder.LineTo(start);
                    builder.Close();
                    break;
            }
            isFirst = false;
        }
        return builder.Detach();
    }
}
