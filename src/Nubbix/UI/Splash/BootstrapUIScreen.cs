/*
 * Builds the startup splash and takes it away in two steps. Template puts the artwork, progress
 * bar and floating hand under one node that carries the canvas group, so that they can leave the
 * screen together. AppBootstrappedSignal pops the screen, and OnDisappear then detaches that node,
 * reports completion at once and lets the picture fade out on its own.
 */
using System.Numerics;
using Nubbix.Services.Bootstrap;

namespace Nubbix.UI;

/// <summary>The splash screen, shown until the app-level services are ready. The loading screen of the home scene follows it.</summary>
public sealed class BootstrapUIScreen : StackScreen, IHeaderSetupProvider
{
    private const float FadeDuration = 0.3f;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly CanvasGroup _group = new();

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    public static RectNode Template()
    {
        var screen = new BootstrapUIScreen();
        // SplashScreenProgressBar drives this image through FillAmount.
        var fill = new Image { Picture = "pictures/splash/bar", Kind = ImageKind.Filled, Fill = FillKind.Right };
        var percent = new Label { Size = 36, Color = Color.White, Outline = Look.Ink };
        return new RectNode("Splash", screen, new RectNode("Picture", screen._group, new Image { Picture = "pictures/splash/backdrop", IsTouchable = true },
            new RectNode("Title", new Image { Picture = "pictures/splash/title" }) { SizeDelta = new Vector2(660, 250), AnchoredPosition = new Vector2(0, 400) },
            new RectNode("Bar", new SplashScreenProgressBar { Fill = fill, Percent = percent },
                new RectNode("Track", new Surface { Color = Look.Panel, Lip = Look.PanelLip }) { SizeDelta = new Vector2(484, 60) },
                new RectNode("Fill", fill) { SizeDelta = new Vector2(460, 36) },
                new RectNode("Percent", percent) { SizeDelta = new Vector2(200, 60) }) { AnchoredPosition = new Vector2(0, -520) },
            new RectNode("Belly", new RectNode("Hand", new SplashScreenFloatingHand(), new Image { Picture = "pictures/things/hand" })
                { SizeDelta = new Vector2(136) }) { AnchoredPosition = new Vector2(100, -330) }).Stretch()).Stretch();
    }

    protected override void OnWake()
    {
        base.OnWake();
        _signals.Subscribe<AppBootstrappedSignal>(() => Navigator.Pop());
    }

    /// <summary>Closes at once and leaves only the picture, which fades out while the loading screen fades in above it.</summary>
    public override void OnDisappear(Action? onComplete)
    {
        var picture = _group.Node;
        // Moved to the screen's parent first, so that the picture no longer depends on the
        // screen's node when onComplete reports the closing.
        picture.SetParent(Node.Parent!);
        // The backdrop is touchable, so the fading picture could otherwise still take clicks meant
        // for the next screen.
        _group.BlocksPointer = false;
        // The picture has left the screen's node, so it has to be destroyed here once it is
        // invisible.
        _tweens.Fade(_group, 0, FadeDuration).OnDone(picture.Destroy);
        onComplete?.Invoke();
    }
}
