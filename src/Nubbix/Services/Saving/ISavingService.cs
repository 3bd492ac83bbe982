namespace Nubbix.Services.Saving;

/// <summary>Stores the player's data in named packages. All callers that ask for a key share the same instance.</summary>
public interface ISavingService
{
    /// <summary>Raised before every save: the last moment to put something into a package.</summary>
    Event OnBeforeSave { get; }

    Task Bootstrap();
    ISaveContainer<T> GetPackage<T>(string packageKey, T initialValue);
    ISaveContainer<T> ResetPackage<T>(string packageKey, T value);

    /// <summary>Saves now instead of at the next autosave. Use it for important progress.</summary>
    void Save();

    /// <summary>Runs the change and then saves it atomically. Save calls made during the change are deferred until it ends.</summary>
    void SaveTogether(Action change);
}

/// <summary>One saved package. Changes to Item are included in the next save.</summary>
public interface ISaveContainer<T>
{
    T Item { get; set; }
}
