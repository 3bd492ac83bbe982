/*
 * Tests localized text, button sounds and video loading in small scenes made with TestScene.Play.
 * Where a service is needed, a fake one is put in the scene's container: Sounds hands out a short
 * clip and remembers it, and SlowAssets holds requests open until the test lets them arrive. This
 * gives the tests control over timing that real services would not allow.
 */
using Nubbix.Services.Assets;
using Nubbix.Services.Audio;

namespace Nubbix.Tests.UI.Components;

/// <summary>Tests widgets that depend on the game's services.</summary>
public class ServiceWidgetTests
{
    [Fact]
    public void A_localized_text_follows_its_tokens_and_its_translation_and_falls_back()
    {
        var (label, lost) = (new Label(), new Label());
        var text = new PTextLocalization { Key = "apples", Tokens = new { count = 1 } };
        using var host = TestScene.Play(scene =>
        {
            scene.Container.AddTexts(("apples", "{count} apples"));
            scene.Root.Add(new RectNode("Text", label, new PText(), text));
            scene.Root.Add(new RectNode("Lost", lost, new PText { InitialText = "Still here" }, new PTextLocalization { Key = "lost" }));
        });
        Assert.Equal(("1 apples", "Still here"), (label.Text, lost.Text));
        // Only the key without a translation may be logged, and only once.
        Assert.Single(host.Log, entry => entry.Text.StartsWith("No translation found!", StringComparison.Ordinal));

        // No frame runs between the assignment and the check, so the label has to update at once.
        text.Tokens = new { count = 3 };
        Assert.Equal("3 apples", label.Text);
        // Adding texts again replaces the translation of one key and supplies the missing one, and
        // both labels must follow without being touched.
        host.Game.Container.AddTexts(("apples", "{count} fruits"), ("lost", "Found"));
        Assert.Equal(("3 fruits", "Found"), (label.Text, lost.Text));
    }

    private sealed class Sounds(Scene scene) : IAudioService
    {
        public AudioSource? Given { get; private set; }

        public AudioSource GetSource(string sourceId)
        {
            // Half of Rate in samples makes a clip of half a second, which the waits in the test
            // below are built around.
            var source = Given = new AudioSource { Clip = new AudioClip(new short[AudioClip.Rate / 2]) };
            scene.Root.Add(new Node(sourceId, source));
            return source;
        }

        public void ReleaseSource(AudioSource? source) => source?.Node.Destroy();
        public void SetMusicLevel(float level) { }
        public void SetSFXLevel(float level) { }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_sound_plays_to_its_end_after_the_button_is_destroyed(bool byTheClick)
    {
        // The button is destroyed either by its own click handler or by the test after the click.
        var button = new RectNode("Button", new Button(), new ButtonSound());
        if (byTheClick)
            button.Get<Button>()!.Clicked += button.Destroy;
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Single<Sounds>();
            scene.Root.Add(new RectNode("Canvas", new Canvas(), button));
        });
        host.Step();
        host.Click(Camera.Screen / 2);
        var source = host.Game.Container.Resolve<Sounds>().Given!;
        host.Do(button.Destroy);
        host.Run(0.3);
        // At 0.3 seconds the half-second clip is still playing although its button is gone; at 0.6
        // it has ended and its source must have been destroyed.
        Assert.True(source.IsPlaying);
        host.Run(0.3);
        Assert.True(source.IsDestroyed);
    }

    /// <summary>
    /// Asked holds every request that has not been released, so it also shows which containers are
    /// still in use.
    /// </summary>
    private sealed class SlowAssets : IAssetsService
    {
        public Dictionary<string, TaskCompletionSource<AssetContainer<VideoClip>>> Asked { get; } = [];

        public Task<AssetContainer<T>> GetContainer<T>(string reference) where T : class
        {
            // Add throws on a repeated key, so asking twice for a reference that is still held
            // would fail the test.
            Asked.Add(reference, new());
            // The detour through object is needed because T is open here; the cast succeeds only
            // when T is VideoClip.
            return (Task<AssetContainer<T>>)(object)Asked[reference].Task;
        }

        public void Arrive(string reference) => Asked[reference].SetResult(new(reference, new VideoClip(reference)));
        public void ReleaseContainer<T>(AssetContainer<T> container) where T : class => Asked.Remove(container.Reference);
    }

    [Fact]
    public void The_video_asked_for_last_is_shown_whichever_arrives_last()
    {
        var (assets, loader) = (new SlowAssets(), new Node("Loader"));
        var videos = new AddressableVideoPlayer { Player = new VideoPlayer(), Loader = loader };
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Instance(assets);
            scene.Root.Add(new Node("Video", videos, videos.Player, loader));
        });
        // Neither load can finish yet, so the combined task is dropped and not awaited.
        host.Do(() => _ = Task.WhenAll(videos.Load("a"), videos.Load("b")));
        host.Do(() => assets.Arrive("b"));
        Assert.Equal(("b", false), (videos.Player.Clip?.File, loader.IsActive));
        // The earlier request arrives late and must not replace the clip that was asked for after
        // it.
        host.Do(() => assets.Arrive("a"));
        Assert.Equal("b", videos.Player.Clip?.File);

        // clip "a" is already loaded, so it isn't requested again
        host.Do(() => _ = videos.Load("a"));
        Assert.Equal(("a", 2), (videos.Player.Clip?.File, assets.Asked.Count));
        host.Do(videos.Node.Destroy);
        // Destroying the player has to release both clips, the one shown and the one kept from
        // before.
        Assert.Empty(assets.Asked);
    }
}
