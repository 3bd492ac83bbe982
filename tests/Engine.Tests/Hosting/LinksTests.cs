/*
 * Offers each address to all three opening methods of Links and checks that at most the one for
 * its kind accepts it.
 */
namespace Engine.Tests;

public class LinksTests
{
    [Theory]
    [InlineData("https://example.org/pets?name=nubbix#top", "page")]
    [InlineData("http://example.org", "page")]
    [InlineData("ms-settings:privacy-webcam", "settings")]
    [InlineData("mailto:help@example.org", "mail")]
    [InlineData("mailto:help@example.org,all@example.org", "")]
    [InlineData("mailto:help@example.org%2Call@example.org", "")]
    [InlineData("mailto:help@example.org?attach=/etc/passwd", "")]
    [InlineData("mailto:", "")]
    [InlineData("file:///bin/sh", "")]
    [InlineData("/bin/sh", "")]
    [InlineData("javascript:alert(1)", "")]
    [InlineData("https://bank.example@example.org", "")]
    [InlineData("example.org", "")]
    [InlineData("", "")]
    public void Each_method_opens_only_valid_addresses_of_its_own_kind(string address, string kind)
    {
        // A new object per case keeps Asked free of earlier addresses.
        var links = new Links(new Log());
        Assert.Equal((kind == "page", kind == "mail", kind == "settings"), (links.Open(address), links.OpenMail(address), links.OpenSystemSettings(address)));
        // An accepted address is recorded once and unchanged, although three methods saw it; a
        // refused one leaves no entry.
        Assert.Equal(kind == "" ? [] : [address], links.Asked);
    }
}
