using Nubbix.Migrations;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.AppState;
using Nubbix.Services.InApp;
using Nubbix.Services.Saving;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.Saving;

namespace Nubbix.Services.Backend;

public interface ISocialService
{
    /// <summary>Signs in, and gives the player's id: an earlier one if it fails now, or an empty one.</summary>
    Task<string> Authenticate();
}

/// <summary>Whether the player is invited to sign in.</summary>
public enum AuthScreenState
{
    Default,
    Show,
    Complete,
}

/// <summary>Lets the player have one pet on all his computers: signs him in, and asks which pet he keeps if somebody else has written since.</summary>
public sealed class AuthService(
    BackendProvider backend, ISocialProvider account, ISavingService saving, IAppSessionService session, IAnalyticsService analytics, QuietMoment quiet,
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders,
    AppEvents app, SignalBus signals, Clock clock, Waits waits, Log log) : ISocialService
{
    /// <summary>Until the loader covers the game.</summary>
    private const double Cover = 0.3;

    /// <summary>Nobody plays on another computer and is back sooner.</summary>
    private static readonly TimeSpan Elsewhere = TimeSpan.FromMinutes(1);

    private ISaveContainer<AuthScreenState> _showAuthScreen = null!;

    /// <summary>When the player was last with the pet on this computer.</summary>
    private DateTimeOffset _lastPlayed;

    /// <summary>Two questions at a time would be one too many.</summary>
    private bool _isAsking;

    /// <summary>Only while there is somebody to sign in, and something to sign in to.</summary>
    public bool IsWanted => backend.IsAvailable && (backend.PlatformUserId == "" || _showAuthScreen.Item != AuthScreenState.Complete);

    public void Bootstrap()
    {
        _showAuthScreen = saving.GetPackage("Auth/ShowScreen", AuthScreenState.Default);
        if (!backend.IsAvailable)
            return;
        backend.Bootstrap();
        // after the gifts that waited for the player
        signals.Subscribe<OfflineXPClosedSignal>(() => waits.Forget(Greet));
        signals.Subscribe<PurchaseReceiveSignal>(purchase =>
        {
            if (purchase.IsRestore || !IsWanted)
                return;
            _showAuthScreen.Item = AuthScreenState.Show;
            waits.Forget(InviteQuietly);
        });
        signals.Subscribe<AppStateChangeSignal>(signal =>
        {
            if (!signal.HasFocus)
                _lastPlayed = clock.UtcNow;
            else if (!backend.IsOurs || clock.UtcNow - _lastPlayed > Elsewhere)
                waits.Forget(Compare);
        });
    }

    public async Task<string> Authenticate()
    {
        var id = await account.GetUserId();
        if (id != "")
        {
            if (backend.PlatformUserId != id && backend.PlatformUserId != "")
                backend.SignOut();
            if (!backend.IsAuthenticated())
                await backend.Register();
            backend.PlatformUserId = id;
            analytics.SetUserId(id);
        }
        return backend.PlatformUserId;
    }

    /// <summary>Ends when the player has signed in or doesn't want to.</summary>
    public async Task ShowAuthInvitation() => await modals.Enqueue<AuthModal>().Result;

    /// <summary>The whole way from a press to one pet for all computers. Throws if something on it fails; then this computer's pet lives on, and he may try again.</summary>
    public async Task SignIn()
    {
        _isAsking = true;
        try
        {
            if (await Authenticate() == "")
                throw new IOException("Nobody has signed in");
            var other = await FindOther();
            var isKept = other is null || await AskWhichStays(other, clock.UtcNow);
            if (await backend.BindSocialPlatform() == "")
                throw new IOException("The server doesn't know the account");
            _showAuthScreen.Item = AuthScreenState.Complete;
            await Settle(other, isKept);
        }
        finally
        {
            _isAsking = false;
        }
    }

    /// <summary>The game begins anew with another pet. Until then the old one is on the disk, whole, and afterwards the new one.</summary>
    public void MoveIn(SavedProfile save)
    {
        log.Message("[Auth] restore remote data");
        loaders.Enqueue<LoaderAlert>();
        waits.Forget(async () =>
        {
            await waits.Delay(Cover);
            app.RequestRestart(next =>
            {
                BackendProvider.Adopt(save, next.Resolve<Preferences>());
                next.Resolve<Migrator>().VersionString = save.Version.Text;
            });
        });
    }

    private async Task Greet()
    {
        if (backend.PlatformUserId != "" && await account.GetUserId() is var id && id != backend.PlatformUserId)
        {
            log.Message("[Auth] another account: this pet stays here");
            backend.SignOut();
        }
        _lastPlayed = session.GetLastSessionQuitTime();
        await Compare();
        if (_showAuthScreen.Item == AuthScreenState.Show)
            await InviteQuietly();
    }

    private Task InviteQuietly() => quiet.Interrupt(Voice.Wish, async () =>
    {
        if (IsWanted)
            await ShowAuthInvitation();
        return true;
    });

    /// <summary>For a player who has signed in before. If the server can't say what it has, nothing changes, neither there nor here.</summary>
    private async Task Compare()
    {
        if (_isAsking || backend.PlatformUserId == "")
            return;
        (_isAsking, backend.IsOurs) = (true, false);
        try
        {
            var other = await FindOther();
            var isKept = true;
            if (other is not null)
            {
                await quiet.Interrupt(Voice.Lesson, async () =>
                {
                    // he may have answered in the settings meanwhile
                    isKept = backend.IsOurs || await AskWhichStays(other, _lastPlayed);
                    return true;
                });
            }
            await Settle(other, isKept);
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Warning($"[Auth] the pet on this computer lives on: {exception.Message}");
        }
        finally
        {
            _isAsking = false;
        }
    }

    private async Task Settle(SavedProfile? other, bool isKept)
    {
        if (isKept)
            await backend.KeepLocal(other);
        else
            MoveIn(other!);
    }

    /// <summary>A save that somebody else has written since, if there is one.</summary>
    private async Task<SavedProfile?> FindOther() => await backend.GetPlatformData() is { } save && !backend.IsKnown(save) ? save : null;

    /// <summary>True for the one on this computer.</summary>
    private async Task<bool> AskWhichStays(SavedProfile other, DateTimeOffset lastPlayed)
    {
        saving.Save();
        // nothing of the invitation shines through
        var below = modals.Current?.Node;
        below?.IsActive = false;
        var keepsLocal = await waits.Await(alerts.Enqueue<SaveSelectionModal>(scope => scope.Value(new SaveChoice(other, lastPlayed))).KeepsLocal);
        below?.IsActive = true;
        return keepsLocal;
    }
}
