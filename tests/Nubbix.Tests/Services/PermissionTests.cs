/*
 * Drives the microphone and camera permission flow of a headless game by clicking the buttons of
 * its modals. Ask enqueues a request and leaves its result in _answer once the awaited task ends,
 * while Press and LookAway act as the player and then let a second pass. Time moves through Run,
 * which also plays the part of the system: it sets the microphone state from _isRefused and notes
 * in _wasOn whether the device was used. Set _isRefused before the frames it should affect.
 */
using Nubbix.Services.Analytics;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Services;

public sealed class PermissionTests : IDisposable
{
    private readonly RecordedAnalytics _analytics = new();
    private readonly PetGame _game;
    private bool _isRefused;
    /// <summary>
    /// Sticky: once Run has seen the microphone in use it stays true, so a device that was tried
    /// and then refused still counts.
    /// </summary>
    private bool _wasOn;
    /// <summary>
    /// Null until the awaited request completes, which lets a test tell an open request from a
    /// denied one.
    /// </summary>
    private bool? _answer;

    public PermissionTests() => _game = new PetGame(change: container => container.Value<IAnalyticsService>(_analytics));

    private Microphone Microphone => _game.Host.Game.Microphone;
    private IPermissionService Permissions => _game.Resolve<IPermissionService>();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The rows are allowed, refused by the system after the player said yes, and closed. In the
    /// second the microphone is tried but the answer is false; in the third it is not even tried.
    /// </summary>
    [Theory]
    [InlineData("Yes", false, true, true)]
    [InlineData("Yes", true, false, true)]
    [InlineData("Close", false, false, false)]
    public void The_microphone_stays_off_until_the_player_allows_it(string button, bool isRefused, bool isAllowed, bool isTried)
    {
        _isRefused = isRefused;
        var modal = Ask(force: false);
        Run(4);
        // a focus change is not an answer
        LookAway();
        Assert.False(_wasOn || _answer is not null || Permissions.GetPermissionStatus(PermissionType.Microphone));

        Press(modal, button);
        // the microphone starts as soon as it is allowed
        Assert.Equal((isAllowed, isAllowed, isTried, isAllowed), (_answer, Permissions.GetPermissionStatus(PermissionType.Microphone), _wasOn, Microphone.IsUsed));
    }

    [Fact]
    public void A_request_for_an_allowed_device_closes_itself_without_using_the_device()
    {
        _game.Host.Do(() => Permissions.TryGetPermission(PermissionType.Microphone));
        Run(1);
        // Drops the events of the first request, so the check below sees the forced one alone. A
        // click would have added another action after "shown".
        _analytics.Events.Clear();
        Ask(force: true);
        Run(2);
        Assert.True(_answer);
        Assert.Equal(["shown"], _analytics.ActionsOf("permission_modal"));

        // talk-back uses the microphone now, so test the camera
        var webcam = _game.Host.Game.Webcam;
        (webcam.IsAllowed, webcam.State) = (true, SenseState.Off);
        // Starts as a completed false, so the check passes only if the call itself returns a
        // completed true. No frame runs in between.
        var isAllowed = Task.FromResult(false);
        _game.Host.Do(() => isAllowed = Permissions.TryGetPermission(PermissionType.Camera));
        Assert.True(isAllowed is { IsCompleted: true, Result: true } && !webcam.IsUsed);
    }

    [Fact]
    public void A_forced_request_stays_open_while_the_system_refuses_access()
    {
        _isRefused = true;
        var modal = Ask(force: true);
        Run(4);
        Press(modal, "Yes");
        // The refusal leaves the request pending: a forced one does not complete with false here.
        Assert.Null(_answer);

        _isRefused = false;
        // The way back depends on whether the system reports the block. If it does, the player
        // goes through the settings and returns; otherwise he closes the alert and tries again.
        if (Permissions.IsBlockedBySystem(PermissionType.Microphone))
        {
            Press(modal, "Settings");
            LookAway();
        }
        else
        {
            // without a system settings page, an alert explains the failure
            Press(Assert.IsType<NoDeviceAlert>(_game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current), "Play on");
            Press(modal, "Yes");
        }
        Assert.True(_answer);
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("Close", false)]
    public void The_microphone_request_completes_before_its_modal_is_destroyed(string button, bool isAllowed)
    {
        MicrophoneRequestModal modal = null!;
        _game.Host.Do(() => modal = _game.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<MicrophoneRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)));
        Run(1);
        _game.Host.Click(((RectNode)modal.Node.Find(button)!).MiddleOnScreen);
        // 0.2 seconds are 12 frames of 1/60, enough for the answer but too short for the modal to
        // be destroyed. A longer run could miss the order this test checks.
        Run(0.2);
        Assert.True(modal.GetPermissionStatus().IsCompleted && !modal.IsDestroyed);
        Assert.Equal(isAllowed, Permissions.GetPermissionStatus(PermissionType.Microphone));
    }

    private PermissionRequestModal Ask(bool force)
    {
        PermissionRequestModal modal = null!;
        // The modal is assigned before the first await, so it can be returned while the answer is
        // still pending. The rest of the lambda runs when the request completes.
        _game.Host.Do(async () =>
        {
            modal = _game.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<PermissionRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force));
            _answer = await modal.GetPermissionStatus();
        });
        return modal;
    }

    private void LookAway()
    {
        // Focus is lost and regained with no frame in between; the game gets a second to react
        // afterwards.
        _game.Host.Game.SetFocus(false);
        _game.Host.Game.SetFocus(true);
        Run(1);
    }

    private void Press(DefaultModal modal, string button)
    {
        _game.Host.Click(((RectNode)modal.Node.Find(button)!).MiddleOnScreen);
        Run(1);
    }

    /// <summary>Advances time and simulates a microphone that the system allows or refuses.</summary>
    private void Run(double seconds)
    {
        for (var left = seconds; left > 0; left -= 1 / 60f)
        {
            // Sampled before the step, so use that begins in the last frame of a run is noted by
            // the next run.
            _wasOn |= Microphone.IsUsed;
            // While in use the device is on or refused. Out of use, a refusal sticks and any other
            // state becomes off, so a refusal clears only when the device is used again with
            // _isRefused false.
            Microphone.State = Microphone.IsUsed ? _isRefused ? SenseState.Refused : SenseState.On : Microphone.State == SenseState.Refused ? SenseState.Refused : SenseState.Off;
            _game.Host.Step();
        }
    }
}
