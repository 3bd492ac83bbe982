namespace Nubbix.Services.Saving;

/// <summary>What the player has, in packages by name. Everybody who asks for a package shares the same live one.</summary>
public interface ISavingService
{
    /// <summary>Raised before every save: the last moment to put something into a package.</summary>
    Event OnBeforeSave { get; }

    Task Bootstrap();
    ISaveContainer<T> GetPackage<T>(string packageKey, T initialValue);
    ISaveContainer<T> ResetPackage<T>(string packageKey, T value);

    /// <summary>Saves now what else would be saved within half a minute: for what the player would miss most.</summary>
    void Save();

    /// <summary>Saves what is changed here in one piece: whenever the game ends, all of it is there or nothing. Whoever saves in between waits for the end.</summary>
    void SaveTogether(Action change);
}

/// <summary>One package. What is written to it is in the next save.</summary>
public interface ISaveContainer<T>
{
    T Item { get; set; }
}
