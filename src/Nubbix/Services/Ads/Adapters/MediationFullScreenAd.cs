using Nubbix.Services.Analytics;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>
/// Base class of full-screen ads. It always preloads the next ad, and TryShow returns a result even if the network fails, never displays the ad or sends events
/// twice.
/// </summary>
public abstract class MediationFullScreenAd(AdFormat format, string name, IAdNetwork network, IAnalyticsService analytics, Waits waits, Clock clock, Log log)
    : BaseMediationAd(format, network, analytics)
{
    private const int MaxRetrySeconds = 60;

    private TaskCompletionSource<bool>? _showCompletion;
    private int _loadErrorsCount;
    private bool _isRewarded;
    private bool _isStuck;

    /// <summary>Whether the last TryShow displayed anything.</summary>
    public bool WasDisplayed { get; private set; }

    public bool IsAvailable => !_isStuck && Network.IsReady(Format);

    /// <summary>Seconds to wait for the ad to appear.</summary>
    protected abstract double DisplayTimeout { get; }

    protected virtual IReadOnlyList<string> Keywords => [];

    /// <summary>Loads the next ad, with a growing delay after consecutive failures.</summary>
    public async Task Load()
    {
        log.Message($"{Format}: loading");
        TrackEvent($"{name}_load_start");
        if (_loadErrorsCount > 0)
            await waits.Delay(Math.Min(_loadErrorsCount * _loadErrorsCount, MaxRetrySeconds));
        try
        {
            Network.Load(Format, Keywords);
        }
        catch (Exception exception)
        {
            Handle(AdEventType.LoadFailed, null, new AdError(0, exception.Message));
        }
    }

    /// <summary>Completes when the ad is dismissed or can't be shown: true if an interstitial was shown or a video's reward was earned.</summary>
    public async Task<bool> TryShow()
    {
        if (_showCompletion is not null)
            return false;
        WasDisplayed = _isRewarded = false;
        if (!IsAvailable)
            return false;
        TrackEvent($"{name}_show");
        var completion = _showCompletion = new TaskCompletionSource<bool>();
        try
        {
            Network.Show(Format);
            var end = clock.SinceStart + TimeSpan.FromSeconds(DisplayTimeout);
            await waits.Until(() => WasDisplayed || completion.Task.IsCompleted || clock.SinceStart >= end);
            if (!WasDisplayed && !completion.Task.IsCompleted)
                throw new TimeoutException($"not displayed within {DisplayTimeout} seconds");
            return await waits.Await(completion.Task);
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Warning($"{Format} can't be shown: {exception}");
            _isStuck = true;
            waits.Forget(Load());
            return false;
        }
        finally
        {
            _showCompletion = null;
        }
    }

    protected override void HandleEvent(AdEventType eventType, AdInfo? ad, AdError? error)
    {
        // ignore duplicate events, and those of an ad that timed out
        if (_showCompletion is null && eventType is not (AdEventType.Loaded or AdEventType.LoadFailed))
            return;
        if (ActionOf(eventType) is { } action)
            TrackEvent(action, ad, error);
        log.Message(error is null ? $"{Format}: {eventType}" : $"{Format}: {eventType}, error {error.Code}: {error.Message}");
        switch (eventType)
        {
            case AdEventType.Loaded:
                (_loadErrorsCount, _isStuck) = (0, false);
                break;
            case AdEventType.LoadFailed:
                _loadErrorsCount++;
                waits.Forget(Load());
                break;
            case AdEventType.Displayed:
                WasDisplayed = true;
                break;
            case AdEventType.RewardReceived:
                _isRewarded = true;
                break;
            case AdEventType.DisplayFailed:
                End(false);
                break;
            case AdEventType.Dismissed:
                End(Format != AdFormat.Rewarded || _isRewarded);
                break;
        }
    }

    /// <summary>Returns the analytics action for an event, or null if it isn't tracked.</summary>
    protected virtual string? ActionOf(AdEventType eventType) => eventType switch
    {
        AdEventType.Loaded => $"{name}_load_success",
        AdEventType.LoadFailed => $"{name}_load_fail",
        AdEventType.DisplayFailed => $"{name}_display_fail",
        AdEventType.Clicked => $"{name}_clicked",
        _ => null,
    };

    private void End(bool isDone)
    {
        if (_showCompletion!.TrySetResult(isDone))
            waits.Forget(Load());
    }
}
