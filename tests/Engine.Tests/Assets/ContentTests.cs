/*
 * Tests loading of models, sprites and sounds from a folder, including damaged files, shared
 * references and owners that end. Each test writes its files into a temporary folder, with the
 * Workshop writers where a real format is needed, and loads them by name without extension. The
 * shared content logs into a list, so tests can count the reported problems. Loaded assets are
 * cached by name, which is why tests that need a fresh read use new names or release all
 * references first.
 */
using System.Numerics;
using SkiaSharp;
using Workshop.Clay;
using Workshop.Sounds.Kit;
using ClayModel = Workshop.Clay.Model;

namespace Engine.Tests.Assets;

public sealed class ContentTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly List<LogEntry> _log = [];
    private readonly Content _content;

    public ContentTests()
    {
        var log = new Log();
        log.Written += _log.Add;
        _content = new Content(log, _folder.Path);
    }

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_baked_model_loads_with_its_parts_morphs_and_material()
    {
        var ball = Shapes.Ball(Vector3.Zero, 0.5f, new Vector4(1, 0.5f, 0, 1));
        ModelFile.Write(new ClayModel(
            new Part("body", 0.1f, ball) { Gloss = 0.7f, IsMasked = true, Poses = [new Pose("wide", p => new Vector3(p.X, 0, 0))] },
            new Part("ear", 0.1f, ball.Move(1, 2, 0)) { Parent = "body", Pivot = new Vector3(1, 2, 0) }), _folder["pet.glb"]);

        var model = _content.Load<Model>("pet");
        var body = model.Find("body")!;
        var mesh = body.Mesh!;

        Assert.Equal((0.7f, true), (body.Gloss, body.IsMasked));
        // the world is left-handed, so the file's +x becomes -x
        Assert.Equal(new Vector3(-1, 2, 0), Assert.Single(body.Children).Position);
        var wide = Assert.Single(mesh.Morphs);
        Assert.Equal("wide", wide.Name);
        // The pose keeps only x, so base and morph must agree in x. They would differ in sign if
        // only one of them were mirrored.
        Assert.All(mesh.Positions.Zip(wide.Positions), pair => Assert.Equal(pair.First.X, pair.Second.X, 0.001f));
        Assert.Equal(mesh.Positions.Length, mesh.Occlusion!.Length);
        Assert.Equal(0.5f, mesh.Colors![0].Y, 0.01f);
        // Mirroring an axis reverses the winding of triangles, so each one is checked: the cross
        // product of its edges has to point to the same side as its normal. The first coarser mesh
        // shares the positions and normals and is checked too.
        foreach (var corners in mesh.Indices.Chunk(3).Concat(mesh.Coarser[0].Indices.Chunk(3)))
        {
            var (a, b, c) = (mesh.Positions[corners[0]], mesh.Positions[corners[1]], mesh.Positions[corners[2]]);
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), mesh.Normals[corners[0]]) > 0, "a triangle faces inwards");
        }
        Assert.Equal(2, model.Build().GetInChildren<MeshRenderer>().Count());
    }

    [Fact]
    public void Sprites_are_premultiplied_and_load_their_border()
    {
        using (var bitmap = new SKBitmap(2, 3, SKColorType.Rgba8888, SKAlphaType.Unpremul))
        {
            bitmap.Erase(new SKColor(255, 0, 0, 128));
            using var file = File.Create(_folder["panel.png"]);
            bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        File.WriteAllText(_folder["panel.border"], "1 2 3 4.5\n");

        var sprite = _content.Load<Sprite>("panel");

        Assert.Equal((2, 3), (sprite.Texture.Width, sprite.Texture.Height));
        // Red 255 at alpha 128 becomes 255 * 128 / 255 = 128, while alpha itself stays.
        Assert.Equal([128, 0, 0, 128], sprite.Texture.Pixels![..4]);
        Assert.Equal(new Vector4(1, 2, 3, 4.5f), sprite.Border);
    }

    [Fact]
    public void A_missing_or_damaged_asset_is_logged_and_replaced_by_a_placeholder()
    {
        // The same bytes serve all three formats. They lack the signatures of glb and png, and as
        // a wave file they begin plausibly, but the size of the fmt chunk is 0xFFFFFFFF, far
        // beyond the end.
        foreach (var extension in new[] { "glb", "png", "wav" })
            File.WriteAllBytes(_folder[$"broken.{extension}"], [.. "RIFF____WAVEfmt "u8, 255, 255, 255, 255, 1, 2, 3]);

        foreach (var name in new[] { "missing", "broken" })
        {
            // A placeholder has to be visible: a model with triangles, and pixels that aren't all
            // zero. A sound is replaced by an empty clip instead.
            Assert.NotEmpty(_content.Load<Model>(name).Parts[0].Mesh!.Indices);
            Assert.Contains((byte)255, _content.Load<Texture>(name).Pixels!);
            Assert.Contains((byte)255, _content.Load<Sprite>(name).Texture.Pixels!);
            Assert.Equal(0, _content.Load<AudioClip>(name).Length);
        }
        // Two names times four asset types make eight entries. Texture and sprite each report
        // their problem, though both come from a png.
        Assert.Equal(8, _log.Count(entry => entry.Text.Contains("missing") || entry.Text.Contains("broken")));
    }

    [Fact]
    public void A_model_with_a_corrupt_byte_never_has_out_of_range_indices()
    {
        ModelFile.Write(new ClayModel(new Part("body", 0.25f, Shapes.Ball(Vector3.Zero, 0.5f, Vector4.One))), _folder["ball.glb"]);
        var whole = File.ReadAllBytes(_folder["ball.glb"]);
        // The fixed seed makes a failure repeatable.
        var random = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var damaged = whole.ToArray();
            // XOR with 1 to 255 changes the byte every time; 0 is excluded because it would leave
            // the file intact.
            damaged[random.Next(damaged.Length)] ^= (byte)random.Next(1, 256);
            // Each round needs its own name, because a name that is still loaded would come from
            // the cache.
            File.WriteAllBytes(_folder[$"ball-{i}.glb"], damaged);

            foreach (var renderer in _content.Load<Model>($"ball-{i}").Build().GetInChildren<MeshRenderer>())
                Assert.All(renderer.Mesh!.Indices, index => Assert.InRange(index, 0, Math.Min(renderer.Mesh.Positions.Length, renderer.Mesh.Normals.Length) - 1));
        }
    }

    [Fact]
    public void An_asset_is_read_once_until_its_last_reference_is_released()
    {
        WaveFile.Write(_folder["tap.wav"], [[0, 0.5f, -0.5f, 1]]);

        // The references to the clip go 1, 2, 1, 2 up to the check of Reads, then 1 and 0. Only
        // the load after that reads the file again.
        var first = _content.Load<AudioClip>("tap");
        Assert.Same(first, _content.Load<AudioClip>("tap"));
        _content.Release<AudioClip>("tap");
        Assert.Same(first, _content.Load<AudioClip>("tap"));
        Assert.Equal(1, _content.Reads);

        _content.Release<AudioClip>("tap");
        _content.Release<AudioClip>("tap");
        // Samples are stored as 16-bit integers: 0.5 becomes 16384, and 1 becomes 32767, the
        // largest short.
        Assert.Equal([0, 16384, -16384, 32767], _content.Load<AudioClip>("tap").Samples.ToArray());
        Assert.Equal(2, _content.Reads);
    }

    [Fact]
    public async Task Ending_an_owner_releases_its_assets_and_cancels_its_loads()
    {
        WaveFile.Write(_folder["tap.wav"], [[0, 0.5f, -0.5f, 1]]);
        var game = new Content(new Log(), _folder.Path, loadsInBackground: true);
        using var life = new Lifetime();
        // Both contents draw on the same game-wide one but have separate lifetimes, so each holds
        // its own reference.
        var (scene, screen) = (new Content(game, life), new Content(game, new Lifetime()));

        var awaited = scene.LoadAsync<AudioClip>("tap");
        // The direct load arrives while the background load may still be running. Both must end up
        // with the same clip and a single read.
        Assert.Same(screen.Load<AudioClip>("tap"), await awaited);
        Assert.Equal((1, 1), (game.Reads, game.Count));
        screen.Dispose();
        // The scene still holds the clip after the screen has let go.
        Assert.Equal(1, game.Count);

        life.End();
        scene.Dispose();
        // An ended lifetime refuses new loads, so nothing can be held after its owner is gone.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => scene.LoadAsync<AudioClip>("tap"));
        Assert.Equal(0, game.Count);
    }

    [Fact]
    public void A_long_clip_is_memory_mapped_and_has_the_same_samples()
    {
        // 1,048,576 frames in two channels of 16-bit samples are 4 MiB, so the limit of 100,000
        // bytes below shows that the samples aren't copied to the managed heap.
        var wave = Enumerable.Range(0, 1 << 20).Select(i => i % 100 / 200f).ToArray();
        WaveFile.Write(_folder["short.wav"], [wave[..1000], wave[..1000]]);
        WaveFile.Write(_folder["long.wav"], [wave, wave]);

        var (tune, copies) = (AudioClip.Silence, 0);
        // Of repeats the action when a garbage collection disturbs it, so the counter gives each
        // run a new file.
        var bytes = Allocations.Of(1, () =>
        {
            // a file that was read before would come from the cache
            File.Copy(_folder["long.wav"], _folder[$"copy{++copies}.wav"]);
            tune = _content.Load<AudioClip>($"copy{copies}");
        });
        Assert.InRange(bytes[0], 0, 100_000);
        Assert.Equal((wave.Length, 2), (tune.Frames, tune.Channels));
        // The first 1000 frames of two channels are 2000 samples, the whole of the short clip.
        Assert.Equal(_content.Load<AudioClip>("short").Samples.ToArray(), tune.Samples[..2000].ToArray());
    }
}
