/*
 * Wires up sign-in and the cloud save: modals, texts, account provider, sync state, requests and
 * AuthService, whose Bootstrap is added as a start step. ServiceAddresses must be in the container
 * before Install runs, because the server's address is read at once, while the lambdas resolve
 * their services only when called. The settings row leads to the sign-in modal; the debug rows
 * send single requests, outside the sync that normally decides their order.
 */
using Nubbix.Services.Bootstrap;
using Nubbix.Services.Network;
using Nubbix.UI.Debug;
using Nubbix.UI.Saving;

namespace Nubbix.Services.Backend;

public static class AuthServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<AuthModal>(NavigatorId.RootModals, AuthModal.Template);
        container.AddScreen<SaveSelectionModal>(NavigatorId.RootAlerts, SaveSelectionModal.Template);
        container.AddTexts(
            ("auth/title", "One pet everywhere"), ("auth/story", "Sign in, and your pet is safe."), ("auth/sign-in", "Sign in"), ("auth/retry", "Try again"),
            ("auth/account", "For a second computer, copy this file to it before you sign in there:"),
            ("auth/failed", "That didn't work. Your pet is fine."), ("auth/row", "Keeps your pet safe"),
            ("save/choose", "Which pet is yours?"), ("save/here", "On this computer"), ("save/there", "From elsewhere"), ("save/select", "This one!"), ("save/one", "Only one can stay."));
        var server = container.Resolve<ServiceAddresses>().Backend;
        // An account provider registered before this call is kept; otherwise the account comes
        // from a local file, with ids derived from this server address.
        if (container.TryResolve<ISocialProvider>() is null)
            container.Value<ISocialProvider>(new LocalAccount(LocalAccount.UsualPath, server, container.Resolve<Log>()));
        container.Lazy<BackendState>();
        container.Lazy<BackendProvider>();
        container.Single<AuthService>();
        container.AddStart<AuthService>(service => service.Bootstrap());

        var auth = () => container.Resolve<AuthService>();
        container.Value(new SettingsRow("Sign in", "auth/sign-in", "auth/row", () => Icon.Template("person", Look.Level, 64), () => auth().IsWanted, () =>
        {
            var modals = container.Resolve<QueueNavigator>(NavigatorId.RootModals);
            // Queue the invitation before closing the open modal, so that it can follow; the !
            // relies on a modal being open when the row is used.
            var invitation = auth().ShowAuthInvitation();
            modals.CreateCloseRequest(modals.Current!);
            return invitation;
        }));
        if (server != "")
            BackendGuiTestView.Install(container);
    }
}

/// <summary>Rows of the debug panel for trying the save server by hand. Results go to the log.</summary>
public static class BackendGuiTestView
{
    public static void Install(Container container)
    {
        var backend = () => container.Resolve<BackendProvider>();
        var auth = () => container.Resolve<AuthService>();
        container.Value(new DebugRow("Backend",
            ("Get Platform Data", Run(async () => (await backend().GetPlatformData())?.Text)),
            ("Bind Platform", Run(async () => await auth().Authenticate() == "" ? null : await auth().BindSocialPlatform()))));
        container.Value(new DebugRow("Registered",
            ("Restore Profile", Run(async () => $"{await auth().RestoreProfile()}")),
            ("Register", Run(async () =>
            {
                // Drop the returned token, or Run would write it to the log.
                await backend().Register();
                return null;
            }))) { Text = () => $"Registered {backend().IsAuthenticated()}" });

        // A null result logs nothing, but an empty one, as from a bind that failed, is still
        // logged.
        Action Run(Func<Task<string?>> request) => () => container.Resolve<Waits>().Forget(async () =>
        {
            if (await request() is { } result)
                container.Resolve<Log>().Message(result);
        });
    }
}
