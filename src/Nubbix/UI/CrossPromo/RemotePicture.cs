using System.Numerics;
using Nubbix.Services.Network;

namespace Nubbix.UI.CrossPromo;

/// <summary>A downloaded picture that fills its frame. A spinner shows while it loads, and a gift icon if the download fails.</summary>
public sealed class RemotePicture(string address, Vector2 size, float radius) : Component
{
    [Inject] private readonly RemoteImageLoader _images = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly Image _image = new() { Radius = radius };
    private readonly RectNode _loader = Icon.Template("restore", Look.Level, size.Y * 0.3f);
    private readonly TaskCompletionSource _loaded = new();

    /// <summary>Completes when the picture is shown or its download has failed.</summary>
    public Task Loaded => _loaded.Task;

    public RectNode Template() => new("Picture", this, Surface.Flat(Look.Track, radius), _loader) { SizeDelta = size };

    protected override void OnStart()
    {
        _tweens.Spin(_loader, -360, 1.2f).Loop();
        Waits.Forget(async () =>
        {
            await Load();
            _loader.Destroy();
            _loaded.TrySetResult();
        });
    }

    private async Task Load()
    {
        if (await Waits.Await(_images.GetTexture(address)) is not { } texture)
        {
            Node.Add(Thing.Template("gift", size.Y * 0.5f));
            return;
        }
        _image.Sprite = new Sprite(texture);
        // scale to cover the frame, keeping the aspect ratio
        var scale = Math.Max(size.X / texture.Width, size.Y / texture.Height);
        Node.Add(new RectNode("Frame", new Clip(), new RectNode("Image", _image) { SizeDelta = new Vector2(texture.Width, texture.Height) * scale }).Stretch());
    }
}
