/*
 * Runs sign-in attempts and reports the outcome through a single task. Two views, invitation and
 * failure, share one parent node and one button handler, and only one of them is active at a time.
 * A click starts SignIn, which authenticates behind a queued loader, syncs, then either closes the
 * modal with a success or swaps to the failure view for another try. The task is completed by that
 * success or else when the modal is destroyed; the first completion wins.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Backend;

namespace Nubbix.UI.Saving;

/// <summary>How the sign-in modal ended. HasError is also true if the player closed the modal. ReloadRequired: the server's save replaces the local one.</summary>
public readonly record struct AuthResult(bool HasError, bool ReloadRequired);

/// <summary>Invites the player to sign in. After a failure it shows the reason, and the button tries again.</summary>
public sealed class AuthModal : DefaultModal
{
    private static readonly Vector2 Size = new(600, 500);
    private static readonly AnimationClip<Dial> Hopeful = new("Hopeful", 1, (pose, _) =>
        (pose[Dial.Smile], pose[Dial.MouthOpen], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.LookY], pose[Dial.Absent]) = (1, 0.4f, 0.6f, 0.7f, -0.9f, 1)) { Loops = true };

    /// <summary>
    /// Asynchronous continuations keep the awaiting caller's code from running inside TrySetResult,
    /// which would put it ahead of the close request in ShowSuccessScreen or in the middle of
    /// OnDestroy.
    /// </summary>
    private readonly TaskCompletionSource<AuthResult> _result = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Label _errorText = SmallPrint();
    private readonly CanvasGroup _buttons = new();
    private readonly RectNode _commonContainer, _errorContainer;

    [Inject] private readonly AuthService _auth = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;
    [Inject] private readonly Log _log = null!;

    private AuthModal()
    {
        _commonContainer = View("Common", "auth/story", "Sign in", "auth/sign-in",
            Caption.Template("auth/account", SmallPrint()).Sized(480, 76).In(0, 24),
            new RectNode("File", new Label { Text = AccountFile, Size = 26, Color = Look.Level, Fits = true }).Sized(520, 40).In(0, -40));
        _errorContainer = View("Error", "auth/failed", "Retry", "auth/retry", new RectNode("Reason", _errorText).Sized(480, 120).In(0, 0));
        _errorContainer.IsActive = false;
    }

    /// <summary>Completes when the modal closes, for whatever reason.</summary>
    public Task<AuthResult> Result => _result.Task;

    /// <summary>Path of the account file, with the home folder shortened to "~" to hide the user name.</summary>
    private static string AccountFile =>
        Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) is { Length: > 1 } home && LocalAccount.UsualPath.StartsWith(home + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? $"~{LocalAccount.UsualPath[home.Length..]}"
            : LocalAccount.UsualPath;

    public static RectNode Template()
    {
        var modal = new AuthModal { LowerModal = true };
        return modal.Build("auth/title", Size, hasCross: true,
            [.. Peek.Over(Size, Hopeful), new RectNode("Views", modal._buttons, modal._commonContainer, modal._errorContainer).Stretch()]);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Covers every way of closing without a success, such as the cross. After
        // ShowSuccessScreen has set its result, TrySetResult changes nothing here.
        _result.TrySetResult(new AuthResult(HasError: true, _auth.IsReplacingProfile));
    }

    private static Label SmallPrint() => new() { Size = 26, Font = Font.Body, Color = Pieces.Soft, Wraps = true };

    /// <summary>
    /// Lays out one view: story text on top, then the details, then the button. Both views' buttons
    /// start SignIn, so a retry repeats the whole attempt, including the sync.
    /// </summary>
    private RectNode View(string name, string storyKey, string buttonName, string buttonKey, params ReadOnlySpan<IPart> details)
    {
        var button = TextButton.Template(buttonName, buttonKey, Look.Energy).Sized(300, 100).In(0, -156);
        button.Get<Button>()!.Clicked += () => Waits.Forget(SignIn);
        return new RectNode(name, [BodyText(storyKey, new Vector2(560, 50), 104), .. details, button]).Stretch();
    }

    private async Task SignIn()
    {
        ShowIsBusy(true);
        try
        {
            var id = await Authenticate();
            if (id != "")
            {
                // The sync must finish before the check below, which reads IsWanted and
                // IsReplacingProfile afterwards.
                await Waits.Await(_auth.SyncNow());
                _log.Message($"[Auth] auth result {id}");
            }
            // An empty id fails at once. With an id, the attempt fails only if IsWanted is still
            // true and no profile is being replaced; with IsWanted and IsReplacingProfile both
            // true it succeeds, and the result carries ReloadRequired: true.
            if (id == "" || _auth.IsWanted && !_auth.IsReplacingProfile)
                ShowErrorScreen();
            else
                ShowSuccessScreen();
        }
        catch (Exception exception) when (!Waits.Owner.IsEnded)
        {
            // Runs only while the owner hasn't ended. After that the filter lets the exception
            // pass, so the views of an ended modal aren't touched.
            _log.Error($"[Auth] exception {exception.Message}", exception);
            ShowErrorScreen(exception.Message);
        }
    }

    private async Task<string> Authenticate()
    {
        var loader = _loaders.Enqueue<LoaderAlert>();
        try
        {
            var id = await _auth.Authenticate();
            _log.Message($"[Auth] social id {id}");
            return id;
        }
        finally
        {
            // In the finally block, so the loader also leaves when authentication throws. The
            // request is discarded rather than awaited, so the id is returned without waiting for
            // the loader to close.
            _ = _loaders.CreateCloseRequest(loader);
        }
    }

    /// <summary>
    /// Replaces the reason of any earlier attempt and makes the buttons usable again for a retry.
    /// </summary>
    private void ShowErrorScreen(string message = "")
    {
        (_commonContainer.IsActive, _errorContainer.IsActive, _errorText.Text) = (false, true, message);
        ShowIsBusy(false);
    }

    private void ShowSuccessScreen()
    {
        // Must come before the close request: destruction sets a result with HasError: true, which
        // would win if it came first.
        _result.TrySetResult(new AuthResult(HasError: false, _auth.IsReplacingProfile));
        Navigator.CreateCloseRequest(this);
    }

    /// <summary>
    /// Dims and disables both views together, as the group sits on their parent. The cross lies
    /// outside that parent, so this doesn't disable it.
    /// </summary>
    private void ShowIsBusy(bool isBusy) => (_buttons.IsInteractable, _buttons.Alpha) = (!isBusy, isBusy ? 0.5f : 1);
}
