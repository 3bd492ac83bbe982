namespace Nubbix.Services.Saving;

/// <summary>Loads the player's profile.</summary>
public interface IBackendService
{
    /// <summary>Loads the profile. Call it before GetPackage.</summary>
    Task Bootstrap();
}
