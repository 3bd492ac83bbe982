using Nubbix.Utils.Persistent;

namespace Nubbix.Migrations.ConcreteMigrations;

/// <summary>Copies the pet's worn, owned and unseen customisation items into the profile.</summary>
public sealed class Migration070923(Preferences preferences, StoredProfile profile) : Migration
{
    public override Version TargetVersion => new(3, 7, 0);

    public override void Migrate()
    {
        profile.Set("UnwatchedCustomizationItems", new PersistentBoolDictionary(preferences, "UnwatchedCustomizationItems").ToDictionary());
        profile.Set("CUSTOMIZATION_PROFILE", new PersistentStringDictionary(preferences, "CUSTOMIZATION_PROFILE").ToDictionary());
        profile.Set("CUSTOMIZATION_OWNED_ITEMS", new PersistentBoolDictionary(preferences, "CUSTOMIZATION_OWNED_ITEMS").ToDictionary());
        preferences.Flush();
    }
}
