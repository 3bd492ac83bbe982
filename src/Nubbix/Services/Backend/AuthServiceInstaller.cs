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
            ("auth/title", "One pet everywhere"), ("auth/story", "Sign in, and your pet is safe. It follows you to your other computers."), ("auth/sign-in", "Sign in"),
            ("auth/failed", "That didn't work. Your pet is fine. Shall we try again?"), ("auth/row", "Keeps your pet safe"),
            ("save/choose", "Which pet is yours?"), ("save/here", "On this computer"), ("save/there", "From elsewhere"), ("save/select", "This one!"), ("save/one", "Only one can stay."));
        if (container.TryResolve<ISocialProvider>() is null)
            container.Value<ISocialProvider>(new LocalAccount(LocalAccount.UsualPath, container.Resolve<Log>()));
        container.Lazy<BackendProvider>();
        container.Single<AuthService>();
        container.AddStart<AuthService>(service => service.Bootstrap());

        var auth = () => container.Resolve<AuthService>();
        container.Value(new SettingsRow("Sign in", "auth/sign-in", "auth/row", () => Icon.Template("person", Look.Level, 64), () => auth().IsWanted, () =>
        {
            var modals = container.Resolve<QueueNavigator>(NavigatorId.RootModals);
            var invitation = auth().ShowAuthInvitation();
            modals.CreateCloseRequest(modals.Current!);
            return invitation;
        }));
        if (container.Resolve<ServiceAddresses>().Backend != "")
            container.Value(TestPanel(container));
    }

    private static DebugRow TestPanel(Container container)
    {
        var backend = () => container.Resolve<BackendProvider>();
        return new DebugRow("Backend", ("get", Try("Get Platform Data", async () => (await backend().GetPlatformData())?.Text)), ("bind", Try("Bind Platform", () => backend().BindSocialPlatform()!)),
            ("restore", Try("Restore Profile", Restore)), ("register", Try("Register", async () =>
            {
                await backend().Register();
                return $"Registered {backend().IsAuthenticated()}";
            })));

        async Task<string?> Restore()
        {
            if (await backend().GetPlatformData() is not { } save)
                return "False";
            container.Resolve<AuthService>().MoveIn(save);
            return "True";
        }

        Action Try(string name, Func<Task<string?>> test) => () => container.Resolve<Waits>().Forget(async () => container.Resolve<Log>().Message($"{name}: {await test()}"));
    }
}
