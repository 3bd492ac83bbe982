/*
 * Registers what loading and saving the profile needs, from the version and the JSON types to
 * SavingService.
 */
using Corvadel.InApp;
using Nubbix.Migrations;

namespace Nubbix.Services.Saving;

public static class BackendServiceInstaller
{
    public static void Install(Container container)
    {
        // A version registered earlier takes precedence over the one read from the assembly.
        if (container.TryResolve<AppVersion>() is null)
            container.Value(AppVersion.OfThisBuild);
        container.Value(new TypedJson(typeof(BackendServiceInstaller).Assembly, typeof(PurchaseData).Assembly));
        container.Value<PreferencesCheck>(Profile.Examine);
        container.Lazy<Profile>();
        container.Lazy<Migrator>();
        container.Lazy<SavingService>();
    }
}
