using System.Numerics;
using Nubbix.Services.Bootstrap;

namespace Nubbix.UI;

/// The first thing that the player sees, until the program's services are ready.
public sealed class BootstrapUIScreen : StackScreen, IHeaderSetupProvider
{
    private const float FadeDuration = 0.3f;

    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly CanvasGroup _group = new();

    public HeaderSetup HeaderSetup { get; } = new(false, true, true, true, false, LootBoxPanelPosition.Center);

    public static RectNode Template()
    {
        var screen = new BootstrapUIScreen();
        var fill = new Image { Kind = ImageKind.Filled, Fill = FillKind.Right, Color = Look.Mood };
        var percent = new Label { Size = 40, Color = Color.White, Outline = Look.Ink };
        var bar = new RectNode("Bar", new SplashScreenProgressBar { Fill = fill, Percent = percent },
            new RectNode("Track", new Surface { Color = Look.Track }) { SizeDelta = new Vector2(480, 56) },
            new RectNode("Fill", fill) { SizeDelta = new Vector2(456, 32) },
            new RectNode("Percent", percent) { SizeDelta = new Vector2(200, 56) })
        { AnchoredPosition = new Vector2(0, -430) };

        var node = new RectNode("Splash", screen, screen._group, new Image { Color = Look.Wall },
            new RectNode("Title", new Label { Text = "Nubbix", Size = 150, Color = Color.White, Outline = Look.Level }) { SizeDelta = new Vector2(700, 200), AnchoredPosition = new Vector2(0, 330) },
            bar);
        node.Stretch();
        return node;
    }

    public override void OnDisappear(Action? onComplete)
    {
        _group.BlocksPointer = false;
        _tweens.Fade(_group, 0, FadeDuration).OnDone(() => onComplete?.Invoke());
    }

    protected override void OnWake() => _signals.Subscribe<AppBootstrappedSignal>(Close);
    protected override void OnDestroy() => _signals.Unsubscribe<AppBootstrappedSignal>(Close);

    private void Close()
    {
        _signals.Unsubscribe<AppBootstrappedSignal>(Close);
        Navigator.Pop();
    }
}
