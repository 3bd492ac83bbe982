/*
 * Runs a permission request as a modal whose outcome is read through a task. The scope must hold
 * the request before Build, which creates an allow and a settings button; OnStart then shows the
 * one that fits and subscribes to the app's focus changes. Both ways of granting meet in Try,
 * whose result goes through Process, and that records the status and decides whether to close.
 * OnDisappear and OnDestroy complete the task with the last recorded status, while a subclass may
 * call Answer sooner.
 */
using System.Numerics;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppState;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI;

/// <summary>
/// Asks for microphone or camera permission: modals.Enqueue&lt;PermissionRequestModal&gt;(PermissionRequestModal.GetContextDecorator(type, force)),
/// then await GetPermissionStatus(). With force, it stays open until permission is granted or the player closes it.
/// </summary>
public class PermissionRequestModal : DefaultModal
{
    private static readonly Vector2 Size = new(600, 850);

    private readonly TaskCompletionSource<bool> _answer = new();
    private RectNode _yes = null!, _settings = null!;
    private bool _status;
    private bool _isInSettings;

    [Inject] private readonly Request _request = null!;
    [Inject] private readonly IPermissionService _permissions = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public static Action<Container> GetContextDecorator(PermissionType permissionType, bool force) => scope => scope.Value(new Request(permissionType, force));

    public static RectNode Template(Container scope) => new PermissionRequestModal().Build(scope);

    /// <summary>Completes after the modal has closed, with true if permission was granted.</summary>
    public Task<bool> GetPermissionStatus() => _answer.Task;

    public override void OnDisappear(Action? onComplete) => base.OnDisappear(() =>
    {
        // The callback comes first, since completing the task can run the awaiting code right
        // inside Answer.
        onComplete?.Invoke();
        Answer(_status);
    });

    protected RectNode Build(Container scope)
    {
        var isHearing = scope.Resolve<Request>().Type == PermissionType.Microphone;
        var question = isHearing ? "permission/hear" : "permission/see";
        var story = BodyText($"{question}-story", new Vector2(548, 130), -184);
        (_yes, _settings) = (Choice("Yes", $"{question}-yes"), Choice("Settings", "permission/settings"));
        return Build(question, Size, hasCross: true, [.. PermissionPicture.Of(isHearing), story, _yes, _settings]);

        static RectNode Choice(string name, string key)
        {
            // Both buttons take the same spot, so only one of them may be active at a time.
            var button = TextButton.Template(name, key, Look.Energy);
            (button.SizeDelta, button.AnchoredPosition) = (new Vector2(320, 108), new Vector2(0, -321));
            return button;
        }
    }

    /// <summary>
    /// The first answer stands: TrySetResult ignores later calls, so an early answer from a
    /// subclass isn't changed when OnDisappear and OnDestroy answer again.
    /// </summary>
    protected void Answer(bool status) => _answer.TrySetResult(status);

    protected override void OnStart()
    {
        base.OnStart();
        _status = _permissions.GetPermissionStatus(_request.Type);
        // If the permission is already there, closing needs no request, and _status holds the true
        // that the task will report.
        if (_status)
            Navigator.CreateCloseRequest(this);
        _yes.Get<Button>()!.Clicked += () => Waits.Forget(Allow());
        _settings.Get<Button>()!.Clicked += OpenSettings;
        BindData(() => _permissions.IsBlockedBySystem(_request.Type), isBlocked => (_yes.IsActive, _settings.IsActive) = (!isBlocked, isBlocked));
        _signals.Subscribe<AppStateChangeSignal>(OnAppStateChanged);
        Track("shown");
        Waits.Forget(ShowCross());
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Answer(_status);
    }

    protected override void HandleCloseButtonClick()
    {
        Track("close_pressed");
        base.HandleCloseButtonClick();
    }

    protected virtual void Process(bool status)
    {
        _status = status;
        Track(status ? "accept" : "decline");
        // A refusal of a forced request leaves the modal open for another try; a grant, or a
        // refusal without force, closes it.
        if (status || !_request.IsForced)
            Navigator.CreateCloseRequest(this);
    }

    private async Task ShowCross()
    {
        // Hides the cross until the configured delay has passed; OnStart doesn't wait for this, so
        // the other buttons work meanwhile.
        ShowCloseButtons(false);
        await Waits.Delay(_remoteConfig.GetValue("recordAndSpeechPermissionCloseButtonDelay").DoubleValue);
        ShowCloseButtons(true);
    }

    private async Task Allow()
    {
        Track("allow_pressed");
        await Try();
    }

    private void OpenSettings()
    {
        Track("allow_pressed");
        // Stays set from here on, so each later return of focus tries the permission again and
        // tracks the outcome.
        _isInSettings = true;
        _permissions.OpenSettings(_request.Type);
    }

    private async Task Try() => Process(await _permissions.TryGetPermission(_request.Type));

    /// <summary>Rechecks the permission when the window regains focus, but only if the player opened the system settings.</summary>
    private void OnAppStateChanged(AppStateChangeSignal signal)
    {
        if (signal.HasFocus && _isInSettings)
            Waits.Forget(Try());
    }

    private void Track(string action) => _analytics.TrackEvent("permission_modal", action, new() { ["permission_type"] = _request.Type.ToString() });

    private sealed record Request(PermissionType Type, bool IsForced);
}
