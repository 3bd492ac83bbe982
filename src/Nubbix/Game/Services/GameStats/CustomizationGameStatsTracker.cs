using System.Runtime.InteropServices;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.AppSession;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.GameStats;

/// <summary>Tracks for each wardrobe category how often it was opened, and the last sessions in which it was opened and an item was equipped.</summary>
public sealed class CustomizationGameStatsTracker(IAppSessionService session, ISavingService saving, SignalBus signals) : IGameStatsTracker
{
    private readonly ISaveContainer<Dictionary<CustomizationType, int>> _openings = Package(saving, "OPENING_NUMBER");
    private readonly ISaveContainer<Dictionary<CustomizationType, int>> _openingSessions = Package(saving, "OPENING_SESSION_NUMBER");
    private readonly ISaveContainer<Dictionary<CustomizationType, int>> _wearingSessions = Package(saving, "WEARING_SESSION_NUMBER");

    public void StartTracking()
    {
        signals.Subscribe<CustomizationCategoryOpened>(opened =>
        {
            _openings.Item[opened.CustomizationType] = GetNumberOfCategoryOpening(opened.CustomizationType) + 1;
            _openingSessions.Item[opened.CustomizationType] = session.GetSessionNumber();
        });
        signals.Subscribe<CustomizationItemDressedEvent>(dressed => _wearingSessions.Item[dressed.Item.GetCustomizationTypeByType()] = session.GetSessionNumber());
    }

    // the getters add a missing entry with 0, so that the save lists everything that was asked for
    public int GetNumberOfCategoryOpening(CustomizationType type) => CollectionsMarshal.GetValueRefOrAddDefault(_openings.Item, type, out _);
    public int GetCategoryOpenSessionNumber(CustomizationType type) => CollectionsMarshal.GetValueRefOrAddDefault(_openingSessions.Item, type, out _);
    public int GetLastWearSessionNumber(CustomizationType type) => CollectionsMarshal.GetValueRefOrAddDefault(_wearingSessions.Item, type, out _);

    private static ISaveContainer<Dictionary<CustomizationType, int>> Package(ISavingService saving, string name) =>
        saving.GetPackage($"GAME_STATS/CUSTOMIZATION_STATS/{name}", new Dictionary<CustomizationType, int>());
}
