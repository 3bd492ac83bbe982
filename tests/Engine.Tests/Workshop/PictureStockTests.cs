namespace Engine.Tests.Workshop;

public sealed class PictureStockTests
{
    /// <summary>A form that reaches the edge of its picture is cut off there.</summary>
    [Theory]
    [InlineData("icons")]
    [InlineData("things")]
    [InlineData("foods")]
    [InlineData("soaps")]
    [InlineData("substances")]
    public void Nothing_is_cut_off(string shelf)
    {
        var folder = Path.Combine(ContentFolder.Find(), "pictures", shelf);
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
