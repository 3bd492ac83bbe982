/*
 * Tests a paged row of cells and a radial layout in a headless game whose scene starts empty.
 * Create puts a shelf of five cells, three of them visible, on a canvas through Show, and the
 * tests drive it from inside _host.Do. Page lets the slide end and turns the visible cells into a
 * string such as "012" to compare.
 */
using System.Numerics;

namespace Nubbix.Tests.UI.Components;

public sealed class ShelfTests : IDisposable
{
    private sealed class Empty : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }

    private readonly HeadlessHost _host = new(new Empty());

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// From 234 a looped step gives 340, because cell 0 follows cell 4. The linear shelf stays at
    /// 234, the last full page of five cells.
    /// </summary>
    [Theory]
    [InlineData(true, 1, "123 234 340 401 012")]
    [InlineData(true, -1, "401 340 234 123 012")]
    [InlineData(false, 1, "123 234 234 234 234")]
    public void A_looped_shelf_wraps_around_and_a_linear_one_stops(bool isLooped, int step, string pages)
    {
        var shelf = Create(isLooped);
        foreach (var page in pages.Split(' '))
        {
            _host.Do((step > 0 ? shelf.NextButton : shelf.PrevButton).Click);
            Assert.Equal(page, Page(shelf));
        }
    }

    [Fact]
    public void A_cell_inserted_before_the_page_leaves_it_alone_and_can_be_moved_to()
    {
        var shelf = Create(isLooped: false);
        _host.Do(() => shelf.MoveToCell(2));
        Assert.Equal("234", Page(shelf));

        // The new cell takes index 1, so old cells 2, 3 and 4 become 3, 4 and 5 and the unmoved
        // page reads 345.
        _host.Do(() => shelf.CreateCell(1));
        Assert.Equal("345", Page(shelf));

        _host.Do(() => shelf.MoveToCell(shelf[1]));
        Assert.Equal("123", Page(shelf));
    }

    [Fact]
    public void The_page_stands_still_while_a_cell_behind_it_is_removed()
    {
        var shelf = Create(isLooped: false);
        _host.Do(() => shelf.RemoveCell(shelf[4]));
        // Thirty frames of 0.02 s cover the 0.6 s that Page allows for a slide, so a shift in any
        // of them is caught.
        for (var frame = 0; frame < 30; frame++)
        {
            _host.Run(0.02);
            Assert.Equal(160, shelf[0].Rect.MiddleOnScreen.X, 0.5f);
        }
        Assert.Equal("012", Page(shelf));
    }

    [Fact]
    public void A_radial_layout_begins_at_the_bottom()
    {
        var ring = new RectNode("Ring", new RadialLayoutGroup { Radius = 100 }, new RectNode("A"), new RectNode("B"), new RectNode("C"), new RectNode("D"));
        Show(ring);
        // The four children stand 90 degrees apart, counter-clockwise. Rounding drops
        // floating-point remainders.
        Assert.Equal([new(0, -100), new(100, 0), new(0, 100), new(-100, 0)], ring.Children.Cast<RectNode>().Select(child => Vector2.Round(child.AnchoredPosition)));
    }

    private Shelf Create(bool isLooped)
    {
        var shelf = new Shelf { Row = new RectNode("Row"), PrevButton = new Button(), NextButton = new Button(), IsLooped = isLooped };
        Show(new RectNode("Shelf", shelf, shelf.Row, new RectNode("Prev", shelf.PrevButton), new RectNode("Next", shelf.NextButton)) { SizeDelta = new Vector2(600, 100) });
        _host.Do(() => shelf.Init(3, 5));
        return shelf;
    }

    private void Show(RectNode node)
    {
        _host.Do(() => _host.Game.Scenes.All[0].Root.Add(new RectNode("Canvas", new Canvas(), node)));
        _host.Run(0.1);
    }

    /// <summary>Waits for the slide to end and returns the indices of the three visible cells.</summary>
    private string Page(Shelf shelf)
    {
        _host.Run(0.6);
        // Single throws unless exactly one visible cell is within 1 of each place, so a gap or an
        // overlap also fails the test.
        return string.Concat(new[] { 160, 360, 560 }.Select(x =>
            Enumerable.Range(0, shelf.CellsCount).Single(i => shelf[i].IsVisible && Math.Abs(shelf[i].Rect.MiddleOnScreen.X - x) < 1)));
    }
}
