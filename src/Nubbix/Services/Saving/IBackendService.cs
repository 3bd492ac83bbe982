namespace Nubbix.Services.Saving;

/// Where the player's profile comes from.
public interface IBackendService
{
    /// Loads the profile. Packages can be had from then on.
    Task Bootstrap();
}
