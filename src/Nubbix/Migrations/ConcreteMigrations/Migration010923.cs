using System.Text.Json;
using Nubbix.Utils.Persistent;

namespace Nubbix.Migrations.ConcreteMigrations;

/// <summary>Creates the profile (the player's save) from the packages and individual values that older versions kept in the preferences.</summary>
public sealed class Migration010923(Preferences preferences, StoredProfile profile, Log log) : Migration
{
    public override Version TargetVersion => new(3, 7, 0);

    public override void Migrate()
    {
        profile.Clear();
        foreach (var (key, text) in new PersistentStringDictionary(preferences, "savedKeys").ToDictionary())
        {
            if (key == "")
                continue;
            try
            {
                using var _ = JsonDocument.Parse(text);
                profile.SetText(key, text);
            }
            catch (JsonException exception)
            {
                log.Warning($"\"{key}\" can't be read and is not migrated: {exception}");
            }
        }
        profile.Set("TUTORIAL", new PersistentBoolDictionary(preferences, "TUTORIAL").ToDictionary());
        profile.Set("MiniGamesBestScore", new PersistentIntDictionary(preferences, "MiniGamesBestScore").ToDictionary());
        profile.Set("EXPERIENCE/LEVEL", preferences.GetInt("EXPERIENCE/LEVEL"));
        profile.Set("EXPERIENCE/XP", preferences.GetFloat("EXPERIENCE/XP"));
        preferences.Flush();
    }
}
