using Nubbix.Migrations;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.AppState;
using Nubbix.Services.InApp;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.Saving;

namespace Nubbix.Services.Backend;

/// <summary>Whether the player is invited to sign in. Saved as numbers: add new values at the end.</summary>
public enum AuthScreenState
{
    Default,
    Show,
    Complete,
}

/// <summary>
/// Handles sign-in and syncs the save with the server, so that all of the player's computers share one pet. docs/server.md lists the states and the order of the
/// requests.
/// </summary>
public sealed class AuthService(
    ServiceAddresses addresses, BackendProvider backend, BackendState state, ISocialProvider account, ISavingService saving, Profile profile, IWeb web,
    IAppSessionService session, IAnalyticsService analytics, QuietMoment quiet,
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders,
    AppEvents app, Container container, SignalBus signals, Clock clock, Waits waits, Log log) : ISocialService
{
    private const double LoaderFadeSeconds = 0.3, StartSeconds = 2, QuitSeconds = 3;

    /// <summary>How often a sync looks at the server's save if the answers come too late.</summary>
    private const int MaxChecks = 3;

    /// <summary>For how long the server's save is assumed to be unchanged since it was requested. After that it could be another computer's newer one.</summary>
    private static readonly TimeSpan MaxCheckAge = TimeSpan.FromSeconds(5);

    /// <summary>If the player returns to the game after at least this long, the save is synced again.</summary>
    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(1);

    private ISaveContainer<AuthScreenState> _showAuthScreen = null!;

    /// <summary>
    /// When the player last played on this computer. The conflict dialog shows this as the local save's date: the save's own timestamp would always be "now", as
    /// the game saves just before the dialog opens.
    /// </summary>
    private DateTimeOffset _lastPlayed;

    /// <summary>When the server's save was last requested.</summary>
    private TimeSpan _lastCheck;
    private Task _sync = Task.CompletedTask;
    private bool _isSyncDue;
    private bool _isSigningIn;

    /// <summary>Whether "Sign in" is offered.</summary>
    public bool IsWanted => addresses.Backend != "" && !state.IsBound;

    /// <summary>True from when the player chooses the server's save until the game restarts with it.</summary>
    public bool IsReplacingProfile { get; private set; }

    private bool IsCheckRecent => clock.SinceStart - _lastCheck <= MaxCheckAge;

    private bool IsSignedIn => state.PlatformUserId != "" || state.IsBound;

    /// <summary>
    /// Takes over the pet that was played on another computer since this one was last used. Call it before the profile is loaded. If the server doesn't answer in
    /// time, the sync after the start sees to it.
    /// </summary>
    public async Task CatchUp()
    {
        if (addresses.Backend == "" || app.IsRestart || !IsSignedIn)
            return;
        await CheckAccount();
        if (!IsSignedIn)
            return;
        var request = backend.GetPlatformData();
        await Task.WhenAny(request, waits.Delay(StartSeconds));
        if (request.IsCompletedSuccessfully && request.Result is { } save && profile.TryReadStored() is { } local && state.IsOutdated(local, save))
            TakeOver(container, save);
    }

    public void Bootstrap()
    {
        _showAuthScreen = saving.GetPackage("Auth/ShowScreen", AuthScreenState.Default);
        if (addresses.Backend == "")
            return;
        _lastPlayed = session.GetLastSessionQuitTime();
        if (state.DropSignInWithoutAddress())
            _showAuthScreen.Item = AuthScreenState.Show;
        if (!backend.IsAuthenticated())
            waits.Forget(Try(backend.Register()));
        if (state.PlatformUserId is { Length: > 0 } id)
            log.Message($"[Auth] platform user id: {id}");

        // wait until the start screens have closed
        signals.Subscribe<OfflineXPClosedSignal>(() => waits.Forget(SyncAtStartup));
        signals.Subscribe<PurchaseReceiveSignal>(HandlePurchaseReceive);
        signals.Subscribe<AppStateChangeSignal>(HandleAppStateChanged);
        // upload the last save, which SavingService makes after everything that listens to AppQuitSignal
        app.Quitting += HandleQuit;
    }

    /// <summary>
    /// Signs in and returns the account's user id. If the account can't be read, returns the id stored at the last sign-in (empty if none). Throws if the server
    /// gives no token.
    /// </summary>
    public async Task<string> Authenticate()
    {
        if (await CheckAccount() is not { Length: > 0 } id)
            return state.PlatformUserId;
        // get a fresh token before signing in: an old copy of the data folder may still hold the anonymous token, and could use it to overwrite the account's save
        if (!IsSignedIn)
            await backend.Register();
        analytics.SetUserId(state.PlatformUserId = id);
        return id;
    }

    /// <summary>Shows the sign-in modal and completes when it has closed.</summary>
    public Task<AuthResult> ShowAuthInvitation() => modals.Enqueue<AuthModal>().Result;

    /// <summary>Syncs at the player's request: a conflict dialog appears at once, and a failure is thrown.</summary>
    public async Task SyncNow()
    {
        _isSigningIn = true;
        try
        {
            await Sync();
        }
        finally
        {
            _isSigningIn = false;
        }
    }

    /// <summary>Binds this computer's access token to the player's account. Returns the server's answer, which is empty if it wasn't bound.</summary>
    public async Task<string> BindSocialPlatform()
    {
        var answer = await backend.BindSocialPlatform();
        if (answer != "")
            _showAuthScreen.Item = AuthScreenState.Complete;
        return answer;
    }

    /// <summary>Replaces the local save with the server's, without asking. False if the server has none.</summary>
    public async Task<bool> RestoreProfile()
    {
        if (await backend.GetPlatformData() is not { } save)
            return false;
        ReplaceProfile(save);
        return true;
    }

    /// <summary>Restarts the game with the given save. The disk always holds a complete save, either the old or the new one.</summary>
    public void ReplaceProfile(SavedProfile save)
    {
        log.Message("[Auth] restore remote data");
        IsReplacingProfile = true;
        loaders.Enqueue<LoaderAlert>();
        waits.Forget(async () =>
        {
            await waits.Delay(LoaderFadeSeconds);
            app.RequestRestart(next => TakeOver(next, save));
        });
    }

    private static void TakeOver(Container game, SavedProfile save)
    {
        var state = game.Resolve<BackendState>();
        // if no copy of this computer's pet can be kept, the game goes on with that pet; the next sync must ask, or the game would restart again and again
        if (!game.Resolve<Profile>().Replace(save))
        {
            state.ForgetProgress();
            return;
        }
        game.Resolve<Migrator>().VersionString = save.Version.Text;
        game.Resolve<IAppSessionService>().SetLastSessionQuitTime(save.Time!.Value);
        state.Remember(save);
        state.RememberProgress(save);
        state.IsBound = false;
    }

    private async Task SyncAtStartup()
    {
        if (IsSignedIn)
            await Try(Sync());
        if (_showAuthScreen.Item == AuthScreenState.Show)
            await InviteQuietly();
    }

    private void HandlePurchaseReceive(PurchaseReceiveSignal purchase)
    {
        if (purchase.IsRestore || !IsWanted)
            return;
        _showAuthScreen.Item = AuthScreenState.Show;
        waits.Forget(InviteQuietly);
    }

    private void HandleAppStateChanged(AppStateChangeSignal signal)
    {
        if (!signal.HasFocus)
            _lastPlayed = clock.UtcNow;
        if (!signal.HasFocus || IsSignedIn && clock.UtcNow - _lastPlayed > Absence)
            waits.Forget(Try(Sync()));
    }

    private void HandleQuit()
    {
        if (_sync.IsCompleted)
            waits.Forget(Try(Sync()));
        web.Finish(QuitSeconds);
    }

    private Task InviteQuietly() => quiet.Interrupt(PromptPriority.Wish, async () =>
    {
        if (IsWanted)
            await ShowAuthInvitation();
        return true;
    });

    /// <summary>Runs one sync at a time: if a sync is requested while one is running, another follows it.</summary>
    private Task Sync()
    {
        _isSyncDue = true;
        return _sync.IsCompleted ? _sync = Repeat() : _sync;

        async Task Repeat()
        {
            while (_isSyncDue && !IsReplacingProfile)
            {
                _isSyncDue = false;
                await SyncOnce();
            }
        }
    }

    private async Task SyncOnce()
    {
        if (IsSignedIn)
            await CheckAccount();
        if (!IsSignedIn)
        {
            if (!backend.IsAuthenticated())
                await Try(backend.Register());
            await Save();
            return;
        }
        if (!backend.IsAuthenticated())
            await backend.Register();
        // upload before binding the token to the account: on binding, a server may copy the token's last upload into the account
        await CheckAndApplyRemoteData();
        if (IsReplacingProfile || state.IsBound)
            return;
        if (IsCheckRecent || await FindConflictingSave() is null)
            await BindSocialPlatform();
        else
            _isSyncDue = true;
    }

    /// <summary>Uploads the local save, unless the player chooses the server's.</summary>
    private async Task CheckAndApplyRemoteData()
    {
        LoaderAlert? loader = null;
        try
        {
            // fetch the server's save again after each dialog, which may have been open for hours
            while (await FindConflictingSave() is { } other)
            {
                _ = loaders.CreateCloseRequest(loader);
                if (!await AskKeepLocal(other))
                {
                    ReplaceProfile(other);
                    return;
                }
                loader = loaders.Enqueue<LoaderAlert>();
                log.Message("[Auth] keep local data and save it");
                if (!profile.KeepReplaced(other.Text))
                    throw new IOException("No copy of the other pet can be kept.");
                state.Remember(other);
            }
            await Save();
        }
        finally
        {
            _ = loaders.CreateCloseRequest(loader);
        }
    }

    /// <summary>Returns the server's save if it conflicts with the local one, so that the player must choose.</summary>
    private async Task<SavedProfile?> FindConflictingSave()
    {
        var save = await GetCurrentSave();
        // with the same progress in both, as after a backup was loaded, there is nothing to choose
        if (save is not null && !state.IsKnown(save) && save.Progress != profile.Stored.Progress)
            return save;
        // the account's save isn't our last upload, so have the token bound to the account again: an error page may have been mistaken for a successful bind
        if (save is null || !state.IsNewest(save))
            state.IsBound = false;
        // remember this save's timestamp again: only the latest few timestamps are kept, and those of failed uploads could push it out
        if (save is not null)
            state.Remember(save);
        return null;
    }

    /// <summary>Returns the server's save. If the answer was delayed, for example because the computer slept, it is requested again.</summary>
    private async Task<SavedProfile?> GetCurrentSave()
    {
        for (var i = 0; i < MaxChecks; i++)
        {
            _lastCheck = clock.SinceStart;
            var save = await backend.GetPlatformData();
            if (IsCheckRecent)
                return save;
        }
        throw new IOException("The server answers too slowly.");
    }

    /// <summary>Asks the player which save to keep; true for the local one. If only the other one was played, it is chosen without asking.</summary>
    private async Task<bool> AskKeepLocal(SavedProfile other)
    {
        await waits.Until(() => _isSigningIn || quiet.IsFreeFor(PromptPriority.Lesson));
        saving.Save();
        if (state.IsOutdated(profile.Stored, other))
            return false;
        var choice = new SaveChoice(other, _isSigningIn ? clock.UtcNow : _lastPlayed);
        // hide the sign-in modal, which would show through
        var below = modals.Current?.Node;
        below?.IsActive = false;
        try
        {
            return await waits.Await(alerts.Enqueue<SaveSelectionModal>(scope => scope.Value(choice)).KeepsLocal);
        }
        finally
        {
            if (!waits.Owner.IsEnded)
                below?.IsActive = true;
        }
    }

    private Task Save()
    {
        saving.Save();
        return backend.Save();
    }

    /// <summary>Returns the account's user id. If it differs from the signed-in id, signs out, so that the local save is never uploaded to the old account.</summary>
    private async Task<string> CheckAccount()
    {
        var id = await account.GetUserId();
        if (IsSignedIn && id != "" && id != state.PlatformUserId)
        {
            log.Message("[Auth] the account has changed: signed out");
            state.SignOut();
        }
        return id;
    }

    private async Task Try(Task flow)
    {
        try
        {
            await flow;
        }
        catch (IOException exception)
        {
            log.Error("[Auth] the pet is saved on this computer only", exception);
        }
    }
}
