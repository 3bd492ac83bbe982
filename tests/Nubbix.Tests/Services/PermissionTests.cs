using Nubbix.Services.Permissions;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Services;

public sealed class PermissionTests : IDisposable
{
    private readonly PetGame _game = new();
    private bool _isRefused;
    private bool _wasOn;
    private bool? _answer;

    private Microphone Microphone => _game.Host.Game.Microphone;
    private IPermissionService Permissions => _game.Resolve<IPermissionService>();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Yes", false, true, true)]
    [InlineData("Yes", true, false, true)]
    [InlineData("Close", false, false, false)]
    public void Nothing_listens_before_the_player_says_yes(string button, bool isRefused, bool isAllowed, bool isTried)
    {
        _isRefused = isRefused;
        var modal = Ask(force: false);
        Run(4);
        // somebody who looks at another window hasn't answered
        LookAway();
        Assert.False(_wasOn || _answer is not null || Permissions.GetPermissionStatus(PermissionType.Microphone));

        Press(modal, button);
        // the pet listens at once
        Assert.Equal((isAllowed, isAllowed, isTried, isAllowed), (_answer, Permissions.GetPermissionStatus(PermissionType.Microphone), _wasOn, Microphone.IsUsed));
    }

    [Fact]
    public void A_question_that_must_be_answered_waits_while_the_computer_refuses()
    {
        _isRefused = true;
        var modal = Ask(force: true);
        Run(4);
        Press(modal, "Yes");
        Assert.Null(_answer);

        _isRefused = false;
        if (Permissions.IsShut(PermissionType.Microphone))
        {
            Press(modal, "Settings");
            LookAway();
        }
        else
        {
            // nothing else tells him why
            Press(Assert.IsType<NoDeviceAlert>(_game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current), "Play on");
            Press(modal, "Yes");
        }
        Assert.True(_answer);
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("Close", false)]
    public void The_microphone_request_answers_before_it_has_gone(string button, bool isAllowed)
    {
        MicrophoneRequestModal modal = null!;
        _game.Host.Do(() => modal = _game.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<MicrophoneRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)));
        Run(1);
        _game.Host.Click(((RectNode)modal.Node.Find(button)!).MiddleOnScreen);
        Run(0.2);
        Assert.True(modal.GetPermissionStatus().IsCompleted && !modal.IsDestroyed);
        Assert.Equal(isAllowed, Permissions.GetPermissionStatus(PermissionType.Microphone));
    }

    private PermissionRequestModal Ask(bool force)
    {
        PermissionRequestModal modal = null!;
        _game.Host.Do(async () =>
        {
            modal = _game.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<PermissionRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force));
            _answer = await modal.GetPermissionStatus();
        });
        return modal;
    }

    private void LookAway()
    {
        _game.Host.Game.SetFocus(false);
        _game.Host.Game.SetFocus(true);
        Run(1);
    }

    private void Press(DefaultModal modal, string button)
    {
        _game.Host.Click(((RectNode)modal.Node.Find(button)!).MiddleOnScreen);
        Run(1);
    }

    /// <summary>With a microphone, as the computer has one.</summary>
    private void Run(double seconds)
    {
        for (var left = seconds; left > 0; left -= 1 / 60f)
        {
            _wasOn |= Microphone.IsUsed;
            Microphone.State = Microphone.IsUsed ? _isRefused ? SenseState.Refused : SenseState.On : Microphone.State == SenseState.Refused ? SenseState.Refused : SenseState.Off;
            _game.Host.Step();
        }
    }
}
