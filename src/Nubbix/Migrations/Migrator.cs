using Nubbix.Migrations.ConcreteMigrations;
using Nubbix.Services.Saving;

namespace Nubbix.Migrations;

/// <summary>Runs the pending migrations and records the current app version.</summary>
public sealed class Migrator(Preferences preferences, TypedJson json, AppVersion version, Log log)
{
    private const string DEFAULT_VERSION = "0.0.0";
    private const string INSTALL_VERSION_KEY = "INSTALL_VERTION";

    private readonly StoredProfile _profile = new(preferences, json);

    public string VersionString
    {
        get => preferences.GetString(INSTALL_VERSION_KEY, DEFAULT_VERSION);
        set => preferences.SetString(INSTALL_VERSION_KEY, value);
    }

    public void Run(int sessionNumber)
    {
        // the migrations create the profile (the player's save) from older data, so they must not run if a profile already exists
        if (sessionNumber != 1 && !_profile.IsInUse)
            RunPending(AppVersion.Parse(VersionString));
        VersionString = version.Number.ToString();
    }

    private void RunPending(Version installed)
    {
        Migration[] migrations =
        [
            new Migration210422(preferences, json, log), new Migration010923(preferences, _profile, log),
            new Migration280923(preferences, _profile, json, log), new Migration070923(preferences, _profile),
        ];
        foreach (var migration in migrations)
        {
            var appliedKey = $"Migrations.ConcreteMigrations.{migration.GetType().Name}";
            if (installed >= migration.TargetVersion || preferences.GetInt(appliedKey) != 0)
                continue;
            log.Message($"Run {migration.GetType().Name}");
            migration.Migrate();
            preferences.SetInt(appliedKey, 1);
        }
    }
}
