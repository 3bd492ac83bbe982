using Nubbix.Game.Services.LootBoxes;
using Nubbix.Services.Saving;
using Nubbix.Utils.Persistent;

namespace Nubbix.Migrations.ConcreteMigrations;

/// <summary>Converts the old coin balance into loot boxes. A failure is only logged, so that it can't block the start.</summary>
public sealed class Migration280923(Preferences preferences, StoredProfile profile, TypedJson json, Log log) : Migration
{
    private const string RecordsKey = "LootBox_Service/LootBoxRecord";
    private const int CoinsPerBox = 5000;

    public override Version TargetVersion => new(3, 7, 0);

    public override void Migrate()
    {
        try
        {
            var packages = new PersistentStringDictionary(preferences, "savedKeys");
            var coins = preferences.GetInt("CURRENCY/BALANCE");
            // without old data, the player is new and gets the starting eggs
            if (coins == 0 && !packages.Has(RecordsKey))
                return;
            var records = packages.Has(RecordsKey) ? json.Read<SaveContainer<List<LootBoxRecord>>>(packages.Get(RecordsKey, "")).Item : [];
            var boxes = records.Find(record => record.Type == LootBoxType.AllReward);
            if (boxes is null)
                records.Add(boxes = new LootBoxRecord(LootBoxType.AllReward, 0));
            boxes.Count += (int)Math.Ceiling(coins / (double)CoinsPerBox);
            packages.Set(RecordsKey, json.Write(new SaveContainer<List<LootBoxRecord>>(records)));
            profile.Set(RecordsKey, records);
            preferences.Flush();
        }
        catch (Exception exception)
        {
            log.Error("The coins could not be turned into loot boxes", exception);
        }
    }
}
