/*
 * Lets the player retry or quit after a failed startup, and exposes the retry as a task to await.
 * Retry closes the alert and then completes RetryAsked; quitting only forwards the request to the
 * app and leaves the task pending.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>Reports a failed startup and offers to retry or quit.</summary>
public sealed class StartupErrorAlert : DefaultModal
{
    private readonly TaskCompletionSource _retryAsked = new();

    [Inject] private readonly AppEvents _app = null!;

    public required Button RetryButton { get; init; }
    public required Button QuitButton { get; init; }

    /// <summary>Completes when the player chooses to retry.</summary>
    public Task RetryAsked => _retryAsked.Task;

    public static RectNode Template()
    {
        var retry = TextButton.Template("Retry", "start/retry", Look.Energy);
        var quit = TextButton.Template("Quit", "start/quit", Look.Food);
        (retry.AnchoredPosition, quit.AnchoredPosition) = (new Vector2(135, -110), new Vector2(-135, -110));
        return new StartupErrorAlert { RetryButton = retry.Get<Button>()!, QuitButton = quit.Get<Button>()! }.Build(
            "start/failed", new Vector2(600, 440), hasCross: false,
            BodyText("start/story", new Vector2(520, 120), 20), retry, quit);
    }

    protected override void OnStart()
    {
        base.OnStart();
        RetryButton.Clicked += Retry;
        QuitButton.Clicked += _app.RequestQuit;
    }

    private void Retry()
    {
        // Close first: TrySetResult may run the awaiting code synchronously, before it returns. A
        // second click is harmless, as TrySetResult ignores a task that is already completed.
        HandleCloseButtonClick();
        _retryAsked.TrySetResult();
    }
}
