using System.Numerics;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Backend;

namespace Nubbix.UI.Saving;

/// <summary>Invites the player to sign in. What doesn't work may be tried again; whoever doesn't want to closes it.</summary>
public sealed class AuthModal : DefaultModal
{
    private static readonly Vector2 Size = new(600, 440);
    private static readonly AnimationClip<Dial> Hopeful = new("Hopeful", 1, (pose, _) =>
        (pose[Dial.Smile], pose[Dial.MouthOpen], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.LookY], pose[Dial.Absent]) = (1, 0.4f, 0.6f, 0.7f, -0.9f, 1)) { Loops = true };

    private readonly TaskCompletionSource _result = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly RectNode _story = Story("auth/story", new Vector2(500, 130), 10), _error = Story("auth/failed", new Vector2(500, 130), 10);
    private readonly CanvasGroup _signIn = new();

    [Inject] private readonly AuthService _auth = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>Ends when it has closed, for whatever reason.</summary>
    public Task Result => _result.Task;

    public static RectNode Template()
    {
        var modal = new AuthModal { LowerModal = true };
        return modal.Build("auth/title", Size, hasCross: true, [.. Peek.Over(Size, Hopeful), modal._story, modal._error, TextButton.Template("Sign in", "auth/sign-in", Look.Energy, modal._signIn).Sized(300, 100).In(0, -130)]);
    }

    protected override void OnStart()
    {
        base.OnStart();
        _error.IsActive = false;
        _signIn.Node.Get<Button>()!.Clicked += () => Waits.Forget(SignIn);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _result.TrySetResult();
    }

    private async Task SignIn()
    {
        ShowIsBusy(true);
        try
        {
            await _auth.SignIn();
            await Navigator.CreateCloseRequest(this);
        }
        catch (Exception exception) when (!Waits.Owner.IsEnded)
        {
            _log.Warning($"[Auth] exception {exception.Message}");
            (_story.IsActive, _error.IsActive) = (false, true);
            ShowIsBusy(false);
        }
    }

    private void ShowIsBusy(bool isBusy) => (_signIn.IsInteractable, _signIn.Alpha) = (!isBusy, isBusy ? 0.5f : 1);
}
