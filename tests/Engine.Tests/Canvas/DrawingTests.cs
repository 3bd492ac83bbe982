/*
 * Checks how canvases are laid out, drawn and cached, by building small scenes and comparing
 * pixels, positions, texture counts and allocations with expected numbers. Play puts the given
 * parts on one canvas; Draw steps the host, collects the canvases into a draw list and lets Raster
 * paint it over a blue background. In the pixel test the shapes are black, so the blue channel
 * alone tells how much of a pixel is covered.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Canvas;

public class DrawingTests
{
    private static readonly SKColor Behind = new(0, 0, 255);

    /// <summary>
    /// The step comes first so that the list is filled from a scene that has run a frame. The
    /// caller owns the returned bitmap and must dispose it.
    /// </summary>
    private static SKBitmap Draw(HeadlessHost host)
    {
        host.Step();
        var list = new DrawList();
        host.Game.Canvases.Draw(list);
        return Raster.Draw(list, Behind);
    }

    /// <summary>
    /// Nodes count as parts too, so children and components share one list. Engine.Canvas is
    /// qualified because the plain name would mean this namespace.
    /// </summary>
    private static HeadlessHost Play(params IPart[] parts) =>
        TestScene.Play(scene => scene.Root.Add(new RectNode("Canvas", [new Engine.Canvas(), .. parts])));

    [Fact]
    public void Fills_clipping_and_group_alpha_produce_the_expected_pixels()
    {
        static RectNode Box(float x, params IPart[] parts) => new("Box", parts) { AnchoredPosition = new(x, 0) };
        // The clipped box spans x 0 to 100, so its 300 wide child shows at 95 but not at 105, and
        // that child's height of 20 leaves y 20 bare. Half alpha over blue gives about 127. A
        // tenth of the 100 wide bar leaves x -50 to -40, too small for its radius of 20.
        using var host = Play(
            Box(-250, new Image { Color = Color.Black, Kind = ImageKind.Filled, FillAmount = 0.25f }),
            Box(-100, new Image { Color = Color.Black, Kind = ImageKind.Filled, Fill = FillKind.Up, FillAmount = 0.5f }),
            Box(50, new Clip(), new RectNode("Large", new Image { Color = Color.Black }) { Size = new(300, 20) }),
            Box(200, new CanvasGroup { Alpha = 0.5f }, new RectNode("Faded", new Image { Color = Color.Black })),
            new RectNode("Bar", new Image { Color = Color.Black, Radius = 20, Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0.1f })
            {
                Size = new(100, 40), AnchoredPosition = new(0, 200),
            });
        using var picture = Draw(host);

        (int X, int Y, byte Blue)[] expected =
        [
            (-230, 20, 0), (-270, 20, 255), (-230, -20, 255), // a radial fill of one quarter, clockwise from the top
            (-100, -20, 0), (-100, 20, 255),
            (50, 0, 0), (95, 0, 0), (105, 0, 255), (50, 20, 255),
            (200, 0, 127),
            (-45, 200, 0), (-45, 212, 255), // a nearly empty bar is drawn as a dot
        ];
        // Expected points count from the screen's centre with y up, while bitmap rows run down:
        // (-230, 20) is read at pixel (130, 620). The tolerance absorbs rounding.
        foreach (var (x, y, blue) in expected)
            Assert.True(Math.Abs(picture.GetPixel(360 + x, 640 - y).Blue - blue) < 3, $"at {x}, {y}: {picture.GetPixel(360 + x, 640 - y)}");
    }

    [Fact]
    public void Scaling_fading_and_tinting_reuse_the_cached_text_and_surface_textures()
    {
        var label = new Label { Text = "Hello", Color = Color.Black };
        var node = new RectNode("Panel", new Surface(), new RectNode("Text", label)) { Size = new(300, 100) };
        using var host = Play(node, new RectNode("Twin", new Label { Text = "Hello" }));
        var paintings = host.Game.Container.Resolve<Paintings>();
        Draw(host).Dispose();
        // Two labels with the same text share one painting, and the surface has the other.
        Assert.Equal(2, paintings.Count);

        (label.Color, node.Scale, node.Size) = (Color.White.WithAlpha(0.3f), new Vector3(1.2f), new(500, 100));
        Draw(host).Dispose();
        Assert.Equal(2, paintings.Count);
        label.Text = "Goodbye";
        Draw(host).Dispose();
        // The twin still shows the old text, so the new one adds a third painting.
        Assert.Equal(3, paintings.Count);
    }

    [Fact]
    public void Layouts_position_their_children_and_resize_to_fit_them()
    {
        static RectNode Box(float width, float height) => new("Box") { Size = new(width, height) };
        var row = new RectNode("Row", new RowLayout { Spacing = 10, Padding = new(5, 5, 5, 5), HugsContent = true }, Box(20, 40), Box(30, 20), new RectNode("Hidden") { IsActive = false });
        var column = new RectNode("Column", new ColumnLayout { Spacing = 10, HugsContent = true }, row, Box(100, 50));
        var grid = new RectNode("Grid", new GridLayout { Columns = 2, CellSize = new(50), Spacing = 10, Align = Align.TopLeft }, Box(1, 1), Box(1, 1), Box(1, 1)) { Size = new(200) };
        using var host = Play(column, grid);
        host.Step();

        // The row is 5 + 20 + 10 + 30 + 5 = 70 wide and 5 + 40 + 5 = 50 high; the inactive child
        // adds neither width nor spacing. The column takes its widest child, 100, and 50 + 10 + 50
        // = 110.
        Assert.Equal(new Vector2(70, 50), row.Size);
        Assert.Equal(new Vector2(100, 110), column.Size);
        // Places are measured between centres: the column's top is at 55, and half the row's
        // height below it is 30.
        Assert.Equal(new Vector2(0, 30), row.PlaceInParent);
        Assert.Equal([new(-20, 0), new(15, 0)], row.Children.Take(2).Select(child => ((RectNode)child).PlaceInParent));
        // Cells of 50 override the boxes' own size of 1. The first centre is -100 + 25 = -75, and
        // the next is 60 further on.
        Assert.Equal([new(-75, 75), new(-15, 75), new(-75, 15)], grid.Children.Select(child => ((RectNode)child).PlaceInParent));
    }

    [Fact]
    public void An_idle_UI_allocates_almost_nothing()
    {
        var rows = Enumerable.Range(0, 300).Select(i => new RectNode("Row", new Surface(), new Button(), new RectNode("Text", new Label { Text = $"Row {i % 20}" })) { Size = new(300, 88) });
        using var host = Play(new RectNode("Column", [new ColumnLayout(), new Clip(), .. rows]));
        var list = new DrawList();
        // Ten warm-up frames let caches and buffers fill before allocations are counted.
        for (var i = 0; i < 10; i++)
            Frame();
        Assert.InRange(Allocations.Of(50, Frame).Average(), 0, 512);

        // Reusing one cleared list keeps the test's own allocations out of the measurement.
        void Frame()
        {
            host.Step();
            list.Clear();
            host.Game.Canvases.Draw(list);
        }
    }
}
