using System.Numerics;
using Nubbix.Services.Network;

namespace Nubbix.UI.CrossPromo;

/// <summary>A downloaded picture that fills its frame. A gift icon is the placeholder while it loads or if the download fails.</summary>
public sealed class RemotePicture(string address, Vector2 size, float radius) : Component
{
    [Inject] private readonly RemoteImageLoader _images = null!;

    private readonly Image _image = new() { Radius = radius };
    private readonly TaskCompletionSource _loaded = new();

    /// <summary>Completes when the picture is shown or its download has failed.</summary>
    public Task Loaded => _loaded.Task;

    public RectNode Template() => new("Picture", this, Surface.Flat(Look.Track, radius), Thing.Template("gift", size.Y * 0.5f)) { SizeDelta = size };

    protected override void OnStart() => Waits.Forget(async () =>
    {
        await Load();
        _loaded.TrySetResult();
    });

    private async Task Load()
    {
        if (await Waits.Await(_images.GetTexture(address)) is not { } texture)
            return;
        _image.Sprite = new Sprite(texture);
        // scale to cover the frame, keeping the aspect ratio
        var scale = Math.Max(size.X / texture.Width, size.Y / texture.Height);
        Node.Add(new RectNode("Frame", new Clip(), new RectNode("Image", _image) { SizeDelta = new Vector2(texture.Width, texture.Height) * scale }).Stretch());
    }
}
