/*
 * Tests downloading and caching of remote pictures against a local server that records the names
 * it is asked for. Load runs a whole game session on the shared folder, so what a second call
 * finds can come only from the disk cache or the server. Comparing the count of _asked before and
 * after shows which of the two it was.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Nubbix.Services.Network;

namespace Nubbix.Tests.Services;

public sealed class RemotePicturesTests : IDisposable
{
    private static readonly string Picture = Path.Combine(ContentFolder.Find()!, "pictures/things/star.png");

    private readonly TemporaryFolder _folder = new();
    private readonly LoopbackServer _server;
    private readonly List<string> _asked = [];

    public RemotePicturesTests() => _server = new LoopbackServer(app => app.MapGet("/{name}", (string name) =>
    {
        // Requests may be handled on several server threads at once, and List does not support
        // concurrent writes.
        lock (_asked)
            _asked.Add(name);
        return name switch
        {
            "missing" => Results.NotFound(),
            "text" => Results.Text("I am a picture, honestly", "image/png"),
            "huge" => Results.Bytes(new byte[100_000_000], "image/png"),
            _ => Results.File(Picture, "image/png"),
        };
    }));

    public void Dispose()
    {
        _server.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void An_image_is_downloaded_again_only_if_its_cache_file_is_damaged()
    {
        // Four loads cause three requests: the repeated "a" shares one, while "A" counts as
        // another picture because names are case-sensitive.
        Assert.Equal([true, true, true, true], Load("a", "b", "a", "A"));
        Assert.Equal(["A", "a", "b"], _asked.Order(StringComparer.Ordinal));

        Assert.Equal([true, true], Load("a", "b"));
        Assert.Equal(3, _asked.Count);

        // Cuts the cache files to 100 bytes. The first load of "b" then asks the server again, and
        // the second uses the repaired file, so the count rises from 3 to 4.
        foreach (var file in Directory.GetFiles(_folder.Path, "*=="))
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..100]);
        Assert.Equal([true], Load("b"));
        Assert.Equal([true], Load("b"));
        Assert.Equal(4, _asked.Count);
    }

    [Fact]
    public void Invalid_or_oversized_images_are_rejected_and_not_cached()
    {
        Assert.Equal([false, false, false], Load("missing", "text", "huge"));
        Assert.Empty(Directory.GetFiles(_folder.Path, "*=="));
        // Failures are not remembered either: both names are requested again, which makes 3 + 2 =
        // 5.
        Assert.Equal([false, false], Load("text", "missing"));
        Assert.Equal(5, _asked.Count);
    }

    /// <summary>Loads the images in a new game session and returns which of them succeeded.</summary>
    private bool[] Load(params string[] names)
    {
        // Declared before the game so that it is disposed after it.
        using var network = new TestNetwork();
        using var game = new ServicesGame(_folder.Path, install: container => container.Value<HttpMessageHandler>(network));
        network.Serve(game.Host);
        var loading = new List<Task<Texture?>>();
        // AddRange runs the query inside Do, so the loads start together in one call and the
        // repeated name meets a download in progress.
        game.Host.Do(() => loading.AddRange(names.Select(name => game.Get<RemoteImageLoader>().GetTexture($"{_server.Address}/{name}"))));
        Assert.True(game.Host.RunUntil(() => loading.TrueForAll(task => task.IsCompleted)));
        return [.. loading.Select(task => task.Result is { Width: > 0 })];
    }
}
