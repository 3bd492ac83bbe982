namespace Engine.Tests;

public class LinksTests
{
    [Theory]
    [InlineData("https://example.org/pets?name=nubbix#top", true)]
    [InlineData("http://example.org", true)]
    [InlineData("mailto:help@example.org", true)]
    [InlineData("mailto:help@example.org,all@example.org", false)]
    [InlineData("mailto:help@example.org%2Call@example.org", false)]
    [InlineData("mailto:help@example.org?attach=/etc/passwd", false)]
    [InlineData("mailto:", false)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("https://bank.example@example.org", false)]
    [InlineData("example.org", false)]
    [InlineData("", false)]
    public void Only_pages_and_letters_to_one_mailbox_open(string address, bool opens)
    {
        var links = new Links(new Log());
        Assert.Equal(opens, links.Open(address));
        Assert.Equal(opens ? address : null, links.Take());
    }
}
