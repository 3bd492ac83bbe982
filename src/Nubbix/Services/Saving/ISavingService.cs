namespace Nubbix.Services.Saving;

/// What the player has, in packages by name. Everybody who asks for a package shares the same live one.
public interface ISavingService
{
    /// Raised before every save: the last moment to put something into a package.
    Event OnBeforeSave { get; }

    Task Bootstrap();
    ISaveContainer<T> GetPackage<T>(string packageKey, T initialValue);
    ISaveContainer<T> ResetPackage<T>(string packageKey, T value);
}

/// One package. What is written to it is in the next save.
public interface ISaveContainer<T>
{
    T Item { get; set; }
}
