using Nubbix.Game.Services.Customization;
using Nubbix.Services.Scenes;

namespace Nubbix.UI.Customization;

/// <summary>Shows the fitting room's texture behind a screen. The fitting room scene stays loaded while any instance exists.</summary>
public sealed class CustomizationPreviewSceneRenderer : Component
{
    private readonly RawImage _rawImage = new() { Color = Look.Wall };
    private bool _isRegistered;

    [Inject] private readonly ICustomizationPreviewService _preview = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;

    public RectNode Template() => new RectNode("Fitting room", this, _rawImage).Stretch();

    protected override void OnWake()
    {
        // fill the screen's width and keep the texture's aspect ratio
        Rect.Stretch(bottom: Rect.Size.Y - Rect.Size.X * Camera.Screen.Y / Camera.Screen.X);
    }

    /// <summary>If the scene failed to load, tries again when the screen returns from under another one.</summary>
    protected override void OnEnable()
    {
        if (_rawImage.Texture is null)
            Waits.Forget(Show);
    }

    protected override void OnDestroy()
    {
        if (_isRegistered)
            _preview.RequestPreviewSceneUnloading();
    }

    private async Task Show()
    {
        var loader = _preview.IsPreviewSceneLoaded() ? null : _loaders.Enqueue<LoaderAlert>();
        // the screen's cards are already there, but would stand in an empty room
        loader?.Cover();
        try
        {
            var request = _preview.RequestSceneWithPreview(skipRequestRegistration: _isRegistered);
            _isRegistered = true;
            var room = await request;
            if (loader is not null)
                await SceneTravel.DrawFirstPictures(Waits);
            (_rawImage.Texture, _rawImage.Color) = (room, Color.White);
        }
        finally
        {
            if (loader is not null)
                _ = _loaders.CreateCloseRequest(loader);
        }
    }
}
