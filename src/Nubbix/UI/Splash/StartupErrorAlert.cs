using System.Numerics;

namespace Nubbix.UI;

/// The start can't go on: the player tries again or leaves.
public sealed class StartupErrorAlert : QueueScreen
{
    private readonly TaskCompletionSource _retryAsked = new();

    [Inject] private readonly AppEvents _app = null!;

    public required Button RetryButton { get; init; }
    public required Button QuitButton { get; init; }

    /// Ends when the player wants to try again; the alert has closed by then.
    public Task RetryAsked => _retryAsked.Task;

    public static RectNode Template()
    {
        var (retry, quit) = (new Button(), new Button());
        var node = new RectNode("Start error", new StartupErrorAlert { RetryButton = retry, QuitButton = quit }, new Image { Color = Look.Wall },
            new RectNode("Panel", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 60 },
                Text("Oh no!", 64, 190),
                new RectNode("Story", new Label { Text = "Nubbix could not wake up.\nYour things are safe.", Size = 34, Font = Font.Body, Color = Look.Ink }) { SizeDelta = new Vector2(520, 120), AnchoredPosition = new Vector2(0, 85) },
                Choice("Try again", retry, Look.Energy, -50),
                Choice("Close the game", quit, Look.Food, -180))
            { SizeDelta = new Vector2(600, 540) });
        node.Stretch();
        return node;
    }

    protected override void OnWake()
    {
        RetryButton.Clicked += Retry;
        QuitButton.Clicked += _app.RequestQuit;
    }

    private void Retry()
    {
        Navigator.CreateCloseRequest(this);
        _retryAsked.TrySetResult();
    }

    private static RectNode Text(string text, float size, float y) =>
        new(text, new Label { Text = text, Size = size, Color = Look.Ink }) { SizeDelta = new Vector2(520, 90), AnchoredPosition = new Vector2(0, y) };

    private static RectNode Choice(string text, Button button, Color color, float y) =>
        new(text, button, new Surface { Color = color },
            new RectNode("Text", new Label { Text = text, Size = 40, Color = Color.White, Outline = color.Shade() }) { SizeDelta = new Vector2(400, 100) })
        { SizeDelta = new Vector2(420, 104), AnchoredPosition = new Vector2(0, y) };
}
