namespace Engine.Tests.Workshop;

public sealed class PictureStockTests
{
    /// <summary>A shape that touches the edge of its picture has probably been clipped.</summary>
    [Theory]
    [InlineData("icons")]
    [InlineData("things")]
    [InlineData("foods")]
    [InlineData("soaps")]
    [InlineData("substances")]
    public void No_picture_touches_its_edge(string category)
    {
        var folder = Path.Combine(ContentFolder.Find(), "pictures", category);
        var content = new Content(new Log(), folder);
        var names = Directory.GetFiles(folder, "*.png").Select(Path.GetFileNameWithoutExtension).ToList();
        Assert.NotEmpty(names);
        Assert.Equal([], names.Where(name => TouchesEdge(content.Load<Texture>(name!))));
    }

    private static bool TouchesEdge(Texture picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        return Enumerable.Range(0, width).Any(x => IsSolid(x, 0) || IsSolid(x, height - 1))
            || Enumerable.Range(0, height).Any(y => IsSolid(0, y) || IsSolid(width - 1, y));

        bool IsSolid(int x, int y) => picture.Pixels![(y * width + x) * 4 + 3] > 12;
    }
}
